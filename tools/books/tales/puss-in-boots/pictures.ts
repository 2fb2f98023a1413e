/*
 * Builds the eight pictures of this tale on loading, each from a place and the things in it, from
 * back to front. Most figures look left by themselves, so flip turns one to face somebody on its
 * right.
 */
import { draw, float, scene, stand } from '../../scene'

/**
 * In the river, a patch in the water’s own colour follows the bather and hides him from 89 down;
 * the two ripples come after it, or it would cover them too.
 */
export const pictures = [
  scene(
    'road',
    stand('house', 82, 74, 42),
    stand('donkey', 86, 93, 30),
    stand('tom-sad', 28, 93, 54),
    stand('cat', 60, 97, 28),
  ),
  scene(
    'wood',
    stand('puss', 34, 92, 52, { flip: true }),
    draw('M62 92q-4-14 5-17h8q9 3 5 17z', '#a5824f', 1.2, '#e6cda3'),
    stand('carrot', 71, 76, 12),
    stand('rabbit', 90, 90, 20),
  ),
  scene(
    'hall',
    stand('king', 74, 86, 58),
    stand('puss-bowing', 32, 92, 44, { flip: true }),
    stand('rabbit', 10, 95, 17),
  ),
  scene(
    'river',
    float('sun', 14, 14, 18),
    float('tom-bathing', 18, 80, 30),
    draw('M4 89h28v8H4z', '#5cc3ee', 0, '#5cc3ee'),
    draw('M7 89q11 4 22 0M3 93q15 5 30 0', '#c9efff', 1.2),
    stand('coach', 84, 72, 32),
    stand('horse', 62, 72, 20),
    stand('puss-waving', 44, 81, 34),
  ),
  scene(
    'wheat',
    float('sun', 82, 15, 18),
    stand('farmer', 62, 84, 38),
    stand('farmer', 86, 82, 34),
    stand('puss-waving', 26, 92, 46, { flip: true }),
  ),
  scene('hall', stand('ogre-man', 66, 92, 84), stand('puss', 22, 94, 36, { flip: true })),
  scene('hall', stand('puss', 68, 92, 54), stand('mouse', 22, 93, 19), float('sparkles', 22, 64, 20)),
  scene(
    'evening',
    stand('castle', 50, 74, 66),
    stand('princess', 40, 94, 34),
    stand('marquis', 62, 94, 34),
    stand('puss', 88, 96, 30),
    float('red-heart', 51, 58, 8),
  ),
]
