/*
 * Sends comics through reading, scaling and storing, and compares what comes out with the stored
 * form. One sample with a title and a picture serves most cases; it is made anew at each call, so
 * no test can change it for another. The rest covers damaged input, the title of an empty comic,
 * names for pictures and whispers.
 */
import { describe, expect, it } from 'vitest'
import { newBalloon, tipOf } from './balloon'
import { freeName, newComic, scaled, withBox, withPicture, withTitle, type Comic } from './comic'
import { Picture } from './picture'
import { fromSaved, toSaved } from './saved'

const surface = { width: 800, height: 600 }

/** As it was stored on a surface of 800 pixels. */
const old = () => ({
  dataWithoutImages: {
    version: '1',
    boxs: [
      {
        img_x: 0,
        img_y: 0,
        img_w: 800,
        img_h: 600,
        image_name: '',
        slideshow_duration: 10,
        globes: [
          {
            globe_type: 'RECTANGLE',
            x: 400,
            y: 300,
            width: 200,
            height: 50,
            radio: 15,
            direction: null,
            title_globe: true,
            text_text: 'Cats',
            text_font_description: 'Sans 30',
            text_color: [0, 0, 0],
            text_width: 76,
            text_height: 8,
          },
        ],
      },
      {
        img_x: 20,
        img_y: 10,
        img_w: 400,
        img_h: 300,
        image_name: 'bAcKgRoUnD_2',
        slideshow_duration: 5,
        globes: [
          {
            globe_type: 'GLOBE',
            x: 100,
            y: 100,
            width: 100,
            height: 50,
            point_0: 50,
            point_1: 25,
            mode: 'despacio',
            radio: 100,
            direction: 'izq',
            text_text: 'Miaow',
            text_font_description: 'Sans bold italic 18',
            text_color: [65535, 17733, 0],
            text_width: 80,
            text_height: 20,
          },
        ],
      },
    ],
    canvas_width: 800,
    canvas_height: 600,
  },
  dataImages: { bAcKgRoUnD_2: 'packed' },
})

/**
 * The exact sizes in pixels, before a description rounds them.
 */
const sizes = ({ boxes }: Comic) => boxes.flatMap(({ balloons }) => balloons.map(({ font }) => font.size))

describe('a comic in the journal', () => {
  it('is written as it was read, to the letter', () => {
    // Comparing the text also catches a changed order of keys, which toEqual would let pass.
    expect(JSON.stringify(toSaved(fromSaved(old(), surface)!))).toBe(JSON.stringify(old()))
  })

  it('fits another surface, and stays as it is on one that is hardly larger', () => {
    // The factor is 1000 / 800 = 1.25: 400 becomes 500, the tail 50 becomes 62.5, and the font
    // sizes 37.5 and 22.5 are stored as 38 and 23.
    const larger = toSaved(fromSaved(old(), { width: 1000, height: 750 })!).dataWithoutImages
    expect(larger).toMatchObject({
      canvas_width: 1000,
      boxs: [
        { globes: [{ x: 500, text_font_description: 'Sans 38' }] },
        { img_x: 25, globes: [{ x: 125, point_0: 62.5, text_font_description: 'Sans bold italic 23' }] },
      ],
    })
    // 805 is only 0.6 percent more than 800, so nothing is scaled, and even the stored width of
    // the canvas stays 800.
    expect(toSaved(fromSaved(old(), { width: 805, height: 603 })!)).toEqual(old())
  })

  it('keeps its letters through any number of windows', () => {
    const comic = fromSaved(old(), surface)!
    let other = comic
    // The factors cancel out on the way back to 800. If each step rounded the font, the one at 97
    // pixels, where 30 shrinks to about 3.6, would spoil it for good.
    for (const width of [333, 1201, 97, 800]) other = scaled(other, { width, height: (width * 3) / 4 })
    expect(sizes(other).map((size) => size.toFixed(6))).toEqual(['30.000000', '18.000000'])
    // A hundredth of 18 would round to 0, so the description stops at 1.
    expect(toSaved(scaled(comic, { width: 8, height: 6 })).dataWithoutImages.boxs[1]).toMatchObject({
      globes: [{ text_font_description: 'Sans bold italic 1' }],
    })
  })

  // These fail in different ways: no record at all, no list of boxes, an empty list, and a list
  // with something else in it. None of them may throw.
  it.each([
    null,
    'text',
    {},
    { dataWithoutImages: { boxs: [] } },
    { dataWithoutImages: { boxs: ['no box'] } },
  ])('is refused when it is none: %j', (saved) => expect(fromSaved(saved, surface)).toBeNull())

  it('reads boxes that say little, or nonsense', () => {
    // The first box says nothing and stays empty. The second names a picture that isn't stored,
    // gives a width that is no number and a colour with one channel instead of three; each falls
    // back on its own without spoiling the rest.
    const boxs = [{}, { image_name: 'lost', img_w: 'wide', globes: [{ x: null, text_color: ['red'] }] }]
    const comic = fromSaved({ dataWithoutImages: { boxs } }, surface)!
    expect(comic.surface).toEqual(surface)
    expect(comic.boxes[1]).toMatchObject({
      placed: { x: 0, width: 800 },
      balloons: [{ kind: 'GLOBE', x: 100, colour: '#000000' }],
    })
    // A lost picture keeps its name in its box but gets no entry among the images.
    expect(toSaved(comic).dataImages).toEqual({})
  })
})

it('begins with a title when there is nothing in it yet', () => {
  const empty = fromSaved({ dataWithoutImages: { boxs: [{}] } }, surface)!
  expect(withTitle(empty, 'Title').boxes[0]!.balloons).toMatchObject([{ text: 'Title', title: true, x: 400 }])
  const several = fromSaved({ dataWithoutImages: { boxs: [{}, {}] } }, surface)!
  // The very same object comes back, not an equal copy.
  expect(withTitle(several, 'Title')).toBe(several)
})

it('gives each picture a name of its own', () => {
  let comic = newComic(surface, 'Title')
  for (const name of ['bAcKgRoUnD_2', 'bAcKgRoUnD_4']) {
    comic = withPicture(comic, Picture.fromJournal(name, 'packed'))
  }
  // With three boxes the search starts at 4, which is taken. The free 3 isn't used, as the search
  // only goes up.
  expect(freeName(comic)).toBe('bAcKgRoUnD_5')
  expect(freeName(newComic(surface, 'Title'))).toBe('bAcKgRoUnD_2')
})

it('stores a whisper as speech', () => {
  const comic = newComic(surface, 'Title')
  const [title] = comic.boxes
  const whisper = newBalloon('WHISPER', [])
  expect(tipOf(whisper)).toEqual({ x: 150, y: 175 })
  // The box keeps the id of the title box, by which withBox finds the one to replace.
  const saved = toSaved(withBox(comic, { ...title!, balloons: [whisper] }))
  expect(saved.dataWithoutImages.boxs).toMatchObject([
    { globes: [{ globe_type: 'GLOBE', mode: 'despacio' }] },
  ])
})
