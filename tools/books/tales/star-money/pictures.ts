/*
 * Builds the nine pictures of this tale on loading. The girl is another figure as the tale goes
 * on, from girl-in-all to girl-barefoot and then girl-in-stars, so the order of the pictures
 * matters. Those she meets on the way come back in the last one.
 */
import { draw, float, scene, stand } from '../../scene'

/**
 * Each star has a streak above it, 1.2 times its size long. For [12, 38, 9] it goes from 29 up to
 * 18.2, while the star itself begins at 33.5, which leaves a gap between them. The result is one
 * string, so scene takes it without spreading.
 */
const falling = (...stars: [x: number, y: number, size: number][]) =>
  stars
    .map(([x, y, size]) => draw(`M${x} ${y - size}v${-size * 1.2}`, '#ffe27a', 1) + float('star', x, y, size))
    .join('')

export const pictures = [
  scene('road', float('cloud', 76, 18, 24), stand('girl-in-all', 42, 92, 60), float('bread', 72, 78, 15)),
  scene(
    'road',
    float('sun', 16, 16, 18),
    stand('wood', 74, 92, 22),
    float('old-man-sitting', 74, 70, 46),
    stand('girl-in-all', 28, 92, 50),
    float('bread', 50, 76, 14),
  ),
  scene(
    'meadow',
    float('cloud-with-snow', 20, 18, 24),
    stand('girl-in-coat', 32, 92, 52),
    stand('boy-in-hat', 72, 94, 40),
  ),
  scene(
    'meadow',
    float('leaf-fluttering-in-wind', 82, 22, 16),
    float('leaf-fluttering-in-wind', 14, 34, 10),
    stand('girl-in-boots', 32, 92, 50),
    stand('child-in-coat', 72, 93, 46),
  ),
  scene(
    'wood',
    stand('girl-barefoot', 30, 92, 50),
    stand('child-in-boots', 72, 93, 42),
    stand('herb', 92, 95, 12),
    stand('mushroom', 9, 95, 11),
  ),
  scene(
    'nightwood',
    float('glowing-star', 26, 16, 13),
    float('star', 52, 10, 7),
    float('star', 78, 20, 9),
    float('star', 64, 34, 5),
    stand('girl-barefoot', 48, 93, 50),
  ),
  scene(
    'nightwood',
    falling([12, 38, 9], [26, 22, 7], [34, 56, 8], [70, 30, 9], [84, 52, 10], [90, 20, 6], [58, 16, 7]),
    stand('girl-reaching', 50, 93, 50),
    float('coin', 20, 92, 8),
    float('coin', 78, 93, 9),
    float('coin', 88, 88, 7),
  ),
  scene(
    'nightwood',
    falling([14, 34, 8], [86, 36, 9], [74, 16, 6], [28, 14, 7]),
    stand('girl-in-stars', 50, 93, 58),
    float('coin', 16, 93, 8),
    float('coin', 84, 93, 9),
    float('sparkles', 78, 62, 13),
    float('sparkles', 22, 62, 11),
  ),
  scene(
    'evening',
    stand('house-with-garden', 50, 74, 62),
    stand('old-man-up', 12, 92, 32),
    stand('girl-in-stars', 34, 95, 34),
    stand('boy-in-hat', 54, 94, 28),
    stand('child-in-coat', 72, 95, 30),
    stand('child-in-boots', 90, 93, 28),
  ),
]
