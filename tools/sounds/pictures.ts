/*
 * Draws the picture of each sound and each collection as a PNG, once plain and once highlighted. A
 * name leads to a function that gives bare SVG shapes on a grid of 32 units, from an emoji or
 * composed here. A frame then scales them into a square or circle of 100 units and renders them.
 * Rendering waits until an entry of `pictures` is called, and each call draws anew.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { emoji } from '../icons/emoji'
import { drawings } from './drawings'

/**
 * Strips the outer `<svg>` tag with all that stands before it, so that the content can be nested
 * in another SVG. The view box goes too, so the source has to use the grid of 32 already.
 */
const shapes = (svg: string) => svg.replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, '')

/** An emoji in other colours. */
const painted = (name: string, colours: Record<string, string>) =>
  shapes(emoji(name)).replace(/#[0-9a-f]{6}/g, (colour) => colours[colour] ?? colour)

/**
 * At size 17 the scale is 17 / 32, so an emoji placed at 15 fills the grid from 15 to its edge at
 * 32.
 */
const small = (name: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 32})">${shapes(emoji(name))}</g>`

const waves = (d: string) =>
  `<path d="${d}" fill="none" stroke="#00a6ed" stroke-width="1.6" stroke-linecap="round"/>`

/**
 * Keys are lower-case with six digits, because `painted` looks up each matched colour as it
 * stands.
 */
const duckling = {
  '#44911b': '#fcd53f',
  '#d3d3d3': '#fcd53f',
  '#9b9b9b': '#ffb02e',
  '#a56953': '#ffb02e',
  '#f9c23c': '#ff822d',
}

/** On a grid of 32 × 32; what stands nowhere here is an emoji. */
const composed: Record<string, () => string> = {
  ...Object.fromEntries(Object.entries(drawings).map(([name, drawing]) => [name, () => drawing])),
  // Swaps the mouth for an open one by its fill; without a match the baby would stay as it is.
  babyuhoh: () =>
    shapes(emoji('baby')).replace(
      /<path fill="#990839"[^>]*>/,
      '<ellipse cx="16" cy="24.6" rx="2" ry="2.3" fill="#990839"/>',
    ),
  carhorn: () =>
    small('oncoming-automobile', 4, 4, 24) +
    waves('M5 11q-2.5 4 0 8M2 8.5q-4 6.5 0 13M27 11q2.5 4 0 8M30 8.5q4 6.5 0 13'),
  duck2: () => painted('duck', duckling),
  guitmute: () => painted('guitar', { '#ca0b4a': '#00a67d' }) + small('raised-hand', 15, 15, 17),
  marimba: () => shapes(readFileSync(join(import.meta.dirname, '../words/drawings/marimba.svg'), 'utf8')),
}

const emojis: Record<string, string> = {
  bird: 'bird',
  cat: 'cat-face',
  chiken: 'rooster',
  cow: 'cow-face',
  cricket: 'cricket',
  dog: 'dog-face',
  duck: 'duck',
  frogs: 'frog',
  horse: 'horse-face',
  ounk: 'pig-face',
  sheep: 'ewe',
  alarm: 'alarm-clock',
  bubbles: 'bubbles',
  byke: 'bicycle',
  camera: 'camera',
  car: 'automobile',
  clang: 'hammer',
  cling: 'bellhop-bell',
  diceinst: 'game-die',
  door: 'door',
  plane: 'airplane',
  slap: 'clapping-hands',
  water: 'water-wave',
  zap: 'high-voltage',
  armbone: 'flexed-biceps',
  babylaugh: 'baby',
  hey: 'waving-hand',
  laugh: 'grinning-squinting-face',
  ow: 'face-with-head-bandage',
  voix: 'singer',
  banjo: 'banjo',
  guit2: 'guitar',
  violin: 'violin',
  flugel: 'postal-horn',
  flute: 'flute',
  foghorn: 'ship',
  saxo: 'saxophone',
  trumpet: 'trumpet',
}

/**
 * These are added after the sounds, so a collection sharing a sound's name would replace its
 * picture.
 */
const collections: Record<string, string> = {
  all: 'musical-notes',
  animals: 'paw-prints',
  concret: 'house',
  keyboard: 'musical-keyboard',
  people: 'grinning-face',
  percussions: 'drum',
  strings: 'guitar',
  winds: 'trumpet',
}

const png = (content: string, size: number) =>
  new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">${content}</svg>`, {
    fitTo: { mode: 'width', value: size },
  })
    .render()
    .asPng()

/**
 * Centres the grid in the frame: size 76 moves it by 12 and scales by 2.375, so it spans 12 to 88.
 */
const inside = (content: string, size: number) =>
  `<g transform="translate(${50 - size / 2} ${50 - size / 2}) scale(${size / 32})">${content}</g>`

const ground = (selected: boolean) =>
  selected ? 'fill="#ffdf3d" stroke="#202124" stroke-width="5"' : 'fill="#fff"'

const tile = (picture: string, selected: boolean) =>
  png(`<rect x="3" y="3" width="94" height="94" rx="18" ${ground(selected)}/>${inside(picture, 76)}`, 192)

/**
 * At 60 units the picture's corners lie about 42 from the centre, inside the radius of 47; a
 * tile's 76 would stick out.
 */
const tab = (picture: string, selected: boolean) =>
  png(`<circle cx="50" cy="50" r="47" ${ground(selected)}/>${inside(picture, 60)}`, 144)

/** The pictures of sounds and collections by their names; with "sel" for what is chosen. */
export const pictures: Record<string, () => Buffer> = Object.fromEntries(
  [
    ...[...new Set([...Object.keys(emojis), ...Object.keys(composed)])].map(
      (name) => [name, composed[name] ?? (() => shapes(emoji(emojis[name]!))), tile] as const,
    ),
    ...Object.entries(collections).map(
      ([name, picture]) => [name, () => shapes(emoji(picture)), tab] as const,
    ),
  ].flatMap(([name, draw, frame]) => [
    [name, () => frame(draw(), false)],
    [`${name}sel`, () => frame(draw(), true)],
  ]),
)
