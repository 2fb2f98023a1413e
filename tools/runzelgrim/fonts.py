"""Writes the two fonts of the game into a folder: the bold letters that are hunted, and those of the menu.

Run by make.ts, as: fonts.py <folder>
"""

import sys

import fontforge

folder = sys.argv[1]

letters = fontforge.open('/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf')
# Latin, Greek and Cyrillic letters, and the sign for a blank
for first, last in [(0x20, 0x17F), (0x218, 0x21B), (0x386, 0x3CE), (0x400, 0x45F), (0x490, 0x491), (0x1E9E, 0x1E9E),
                    (0x1EA0, 0x1EF9), (0x2013, 0x201E), (0x2423, 0x2423)]:
    letters.selection.select(('more', 'ranges'), first, last)
letters.selection.invert()
letters.clear()
for table in letters.gpos_lookups + letters.gsub_lookups:
    letters.removeLookup(table)
letters.generate(f'{folder}/dejavu-sans-bold.ttf', flags=('no-hints', 'no-flex'))

menu = fontforge.open('node_modules/@fontsource/comic-neue/files/comic-neue-latin-700-normal.woff')
menu.generate(f'{folder}/Lagunas-9a95.ttf')
