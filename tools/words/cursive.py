"""Makes the joined-up hand: Ecolier, the school font, with the accented letters that Spanish needs and it lacks.

Run by make.ts, as: cursive.py <font to write>
"""

import sys

import fontforge
import psMat

ecolier = '/usr/share/fonts/truetype/ecolier-court/Ecolier-court.ttf'
font = fontforge.open(ecolier)
font.fontname = 'Cursive-standard'
font.familyname = font.fullname = 'Cursive standard'


def letter(character):
    return font[ord(character)]


def part(character, wanted):
    """The contours of a letter whose lower edge is wanted: its body or what stands above it."""
    layer = fontforge.layer()
    layer.is_quadratic = True
    for contour in letter(character).foreground:
        if wanted(contour.boundingBox()[1]):
            layer += contour
    return layer


def above(lower_edge):
    return lower_edge > 250


def body(lower_edge):
    return not above(lower_edge)


def middle(layer):
    left, _, right, _ = layer.boundingBox()
    return (left + right) / 2


def add(character, base, accent):
    new = font.createChar(ord(character))
    new.width = letter(base).width
    below = part(base, body)
    accent = accent.dup()
    accent.transform(psMat.translate(middle(below) - middle(accent), 0))
    new.foreground = below + accent


acute = part('é', above)
tilde = fontforge.layer()
wave = fontforge.contour()
wave.moveTo(0, 300)
wave.cubicTo((30, 370), (60, 350), (75, 335))
wave.cubicTo((90, 320), (120, 300), (150, 370))
tilde += wave
tilde.stroke('circular', 24)
tilde.is_quadratic = True

for accented, base in zip('áíóú', 'aiou'):
    add(accented, base, acute)
add('ñ', 'n', tilde)

# Browsers refuse the font with its old hints, and with the second, impossible number of its "œ".
for table in ('cvt ', 'fpgm', 'maxp', 'prep'):
    font.setTableData(table, None)
letter('œ').altuni = None

font.os2_version = 4
font.generate(sys.argv[1], flags=('opentype', 'no-FFTM-table', 'omit-instructions'))
