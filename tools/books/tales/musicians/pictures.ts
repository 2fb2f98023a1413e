/*
 * Builds the thirteen pictures of this tale on loading, from figures and a few drawings of its
 * own. What is used twice or has several parts is made first, then set among the other things. The
 * order of things is their depth: whatever comes later lies in front.
 */
import { bubble, draw, float, scene, stand } from '../../scene'

/**
 * Stands with the middle of its foot at x, y, 12 wide and 14 high. The cord is drawn second, over
 * the neck: for sack(80, 96) from 77 to 83, at 82.
 */
const sack = (x: number, y: number) =>
  draw(`M${x - 6} ${y}q-3-10 3-14h6q6 4 3 14z`, '#d8b98a', 1, '#e6cda3') +
  draw(`M${x - 3} ${y - 14}h6`, '#a5824f', 1.5)
/**
 * The bars at 63 and 35 halve a frame of 58 × 46. It is filled, so it has to come before the
 * robbers who look out of it.
 */
const pane = draw('M34 12h58v46H34z', '#7b5236', 4, '#ffe08a') + draw('M63 12v46M34 35h58', '#7b5236', 2.4)
/**
 * A list, not one string, so it is spread into scene. The three upper animals are set from the
 * donkey’s feet: tower(36, 96) puts the rooster at 49, 40. They float, as only the donkey may
 * throw a shadow on the ground.
 */
const tower = (x: number, y: number) => [
  stand('donkey', x, y, 44),
  float('dog', x + 8, y - 32, 26),
  float('black-cat', x + 11, y - 45, 20),
  float('rooster', x + 13, y - 56, 16),
]
/**
 * The body comes first, as the fire door from 60 to 74 would vanish under it.
 */
const stove =
  draw('M8 84V46h26v38z', '#4b4453', 0, '#5c5468') +
  draw('M16 46V6', '#4b4453', 6) +
  draw('M13 60h16v14H13z', '#2b2130', 1, '#ff9f2e')

/**
 * Some things are there to hide others. The window sill at 52 covers the robbers’ lower edge at
 * 54, and the table top, 76 to 84, covers the feet of donkey and dog at 78; food and cat follow
 * it, to be on top. The green dot at 36.6, 71 is an eye, so it must come after its cat.
 */
export const pictures = [
  scene('road', stand('house', 82, 76, 44), stand('donkey', 38, 94, 62), sack(80, 96), sack(92, 97)),
  scene(
    'road',
    float('cloud', 22, 16, 22),
    stand('donkey', 72, 90, 42),
    stand('dog', 26, 92, 30, { flip: true }),
    float('guitar', 84, 40, 16),
    float('long-drum', 16, 46, 15),
  ),
  scene(
    'road',
    draw('M4 80V58M22 82V58M40 82V58M0 64h48M0 74h48', '#b98a5a', 4),
    float('black-cat', 23, 46, 26, { flip: true }),
    stand('donkey', 80, 84, 34),
    stand('dog', 62, 95, 22),
    float('cloud-with-rain', 22, 16, 18),
  ),
  scene(
    'road',
    draw('M8 88V46M40 88V46M8 56h32M8 70h32', '#a97b50', 5),
    float('rooster', 24, 32, 27, { flip: true }),
    float('musical-notes', 46, 18, 13),
    float('pot-of-food', 88, 22, 18),
    stand('donkey', 84, 84, 30),
    stand('dog', 66, 92, 20),
    stand('black-cat', 52, 97, 17),
  ),
  scene(
    'nightwood',
    float('crescent-moon', 84, 15, 14),
    draw('M14 62h10v8H14zM9 62l10-8l10 8z', '#5a3f33', 1, '#ffd96b'),
    stand('evergreen-tree', 76, 92, 72),
    float('rooster', 76, 32, 13),
    stand('donkey', 46, 92, 28),
    stand('dog', 26, 96, 19),
    stand('black-cat', 62, 98, 15),
  ),
  scene(
    'nightwood',
    pane,
    float('robber', 52, 40, 28),
    float('robber-blue', 77, 40, 28, { flip: true }),
    draw('M36 52h54v5H36z', '#a8683c', 0, '#a8683c'),
    float('poultry-leg', 64, 47, 11),
    float('pie', 45, 49, 8),
    float('candle', 86, 45, 9),
    stand('donkey', 22, 96, 46, { flip: true }),
  ),
  scene(
    'nightwood',
    float('full-moon', 16, 18, 20),
    draw('M62 30h34v36H62z', '#7b5236', 4, '#ffe08a') + draw('M79 30v36M62 48h34', '#7b5236', 2.4),
    ...tower(36, 96),
  ),
  scene(
    'room',
    float('burst', 50, 52, 112),
    ...tower(44, 96),
    float('musical-notes', 12, 24, 16),
    float('musical-notes', 82, 20, 18),
    float('musical-notes', 86, 66, 13),
  ),
  scene(
    'nightwood',
    stand('house', 22, 80, 46),
    float('robber-red', 56, 76, 34, { turn: 8 }),
    float('robber-blue', 80, 78, 36, { turn: 12 }),
    float('top-hat', 40, 92, 11),
    float('crescent-moon', 84, 16, 14),
  ),
  scene(
    'room',
    stand('donkey', 12, 78, 34, { flip: true }),
    stand('rooster', 66, 62, 20),
    stand('dog', 90, 78, 28),
    draw('M8 82V99M92 82V99', '#8a5a3a', 5),
    draw('M2 80H98', '#c98350', 8),
    float('poultry-leg', 30, 70, 16),
    float('bread', 48, 70, 16),
    float('pot-of-food', 78, 69, 17),
    stand('black-cat', 50, 62, 22, { flip: true }),
  ),
  scene(
    'nightroom',
    stove,
    float('black-cat', 44, 74, 24),
    draw('M36.6 71h.01', '#b8f35a', 2),
    stand('robber-red', 70, 92, 46),
    stand('dog', 92, 94, 24),
    float('rooster', 64, 14, 18),
    draw('M0 22h100', '#3a2e3a', 3),
    float('red-exclamation-mark', 86, 40, 12),
  ),
  scene(
    'nightwood',
    stand('robber-red', 24, 88, 40, { flip: true }),
    stand('robber-blue', 56, 90, 38),
    stand('robber', 80, 92, 38),
    bubble(60, 24, 66, 32),
    float('woman-mage', 44, 23, 16),
    float('dagger', 60, 23, 11),
    float('judge', 76, 23, 16),
  ),
  scene(
    'evening',
    stand('house-with-garden', 78, 76, 56),
    float('guitar', 16, 60, 15),
    ...[
      stand('donkey', 26, 90, 36, { flip: true }),
      stand('dog', 52, 94, 24),
      stand('black-cat', 72, 97, 19),
      stand('rooster', 89, 96, 18),
    ],
    float('musical-notes', 44, 40, 17),
    float('musical-notes', 20, 26, 13),
  ),
]
