/*
 * Builds the ten pictures of this tale as SVG text, once, on loading. In each, scene joins the
 * things in the order given, so a later one covers an earlier one. The net relies on this: it
 * follows the lion it lies over.
 */
import { draw, float, scene, stand } from '../../scene'

/**
 * Open curves without a fill, so the lion shows through the meshes.
 */
const net = draw(
  'M14 92Q22 30 52 26Q84 30 90 92M20 74Q52 84 87 74M24 58Q52 66 82 58M32 42Q52 50 74 42M34 90Q32 50 46 27M52 93V26M70 90Q72 50 58 27',
  '#c08f57',
  1.7,
)
/**
 * Scraps from 84 downwards in both corners, given before the lion so that he stands in front of
 * them.
 */
const torn = draw(
  'M4 92q12-9 26-4M12 96q14-6 30-1M10 86l8 12M22 84l4 14M74 96q12-8 24-2M80 90l6 9M90 90l2 8',
  '#c08f57',
  1.7,
)

/**
 * A size above 100 fills or leaves the picture: the lion of 110 at 84, 40 begins at 29, -15 and
 * runs off at the right.
 */
export const pictures = [
  scene(
    'wood',
    float('sun', 14, 14, 18),
    stand('deciduous-tree', 82, 78, 62),
    stand('lion-asleep', 42, 90, 62),
    float('zzz', 14, 40, 16),
    float('fallen-leaf', 66, 30, 8),
    float('fallen-leaf', 82, 90, 7),
  ),
  scene(
    'wood',
    stand('lion-asleep', 60, 92, 80),
    stand('mouse', 60, 54, 14),
    float('dashing-away', 74, 51, 8),
    float('zzz', 14, 34, 12),
  ),
  scene(
    'wood',
    stand('lion', 58, 90, 76),
    stand('mouse', 13, 92, 15, { flip: true }),
    float('red-exclamation-mark', 13, 66, 12),
  ),
  scene(
    'wood',
    float('lion', 84, 40, 110),
    stand('mouse', 22, 92, 26, { flip: true }),
    float('droplet', 38, 66, 5),
  ),
  scene(
    'wood',
    float('sun', 12, 14, 18),
    stand('lion-laughing', 62, 88, 70),
    stand('mouse', 15, 94, 15),
    float('dashing-away', 28, 92, 9),
  ),
  scene('wood', float('burst', 50, 50, 110), stand('lion-roaring', 52, 88, 62), net),
  scene(
    'wood',
    float('anger-symbol', 88, 18, 16),
    float('rabbit', 80, 80, 18, { flip: true }),
    float('deer', 84, 58, 26, { flip: true }),
    stand('mouse', 36, 93, 26),
    float('dashing-away', 58, 88, 12),
    float('bird', 58, 26, 11, { flip: true }),
  ),
  scene('wood', stand('lion', 58, 88, 62), net, stand('mouse', 17, 94, 18, { flip: true })),
  scene(
    'wood',
    float('sun', 84, 14, 18),
    torn,
    stand('lion-laughing', 60, 90, 64),
    stand('mouse', 18, 92, 18, { flip: true }),
    float('red-heart', 26, 54, 11),
  ),
  scene(
    'night',
    float('full-moon', 72, 26, 28),
    stand('lion', 42, 88, 50, { flip: true }),
    stand('mouse', 76, 90, 13, { flip: true }),
    stand('tulip', 92, 92, 11),
  ),
]
