/*
 * Builds the ten pictures of this tale on loading. The two mice are one and the same figure, and
 * the hat tells them apart. It is a thing of its own, given after its mouse so that it lies on
 * top.
 */
import { bubble, draw, float, scene, stand } from '../../scene'

const table = (y: number) =>
  draw(`M14 ${y}V99M86 ${y}V99`, '#8a5a3a', 5) +
  draw(`M2 ${y}H98`, '#f6f1e7', 9) +
  draw(`M2 ${y + 5}q8 5 16 0t16 0t16 0t16 0t16 0t16 0`, '#f6f1e7', 3, '#f6f1e7')
/**
 * Widens by 4 on each side down to 98.
 */
const stump = draw('M32 84h36l4 14H28z', '#9b6b43', 2, '#9b6b43') + draw('M32 84h36', '#d9a877', 5)
/**
 * Set by its middle and not tied to a mouse: whoever moves or flips the mouse must move it too. It
 * sits 7 to the left of the mouse at 62, but 11 to the right of the flipped one at 28.
 */
const hat = (x: number, y: number, size = 12) => float('womans-hat', x, y, size)
/**
 * An arch from 58 to 90, wide enough for both mice of 13 side by side.
 */
const hole = draw('M58 96V74q0-16 16-16t16 16v22z', '#2b2130', 0, '#2b2130')
/**
 * Dots 11 wide, then the pupils over their middles, from 37 to 43.
 */
const eyes = draw('M26 40h.01M44 40h.01', '#b8f35a', 11) + draw('M26 37v6M44 37v6', '#1c1c1c', 2.6)

/**
 * The bubble’s tail ends at 62.4, 57.8, by the mouse at 66 that is speaking; this follows from the
 * bubble’s size, so a change there moves it.
 */
export const pictures = [
  scene(
    'wheat',
    float('sun', 82, 16, 20),
    stand('sheaf-of-rice', 12, 84, 26),
    stand('sheaf-of-rice', 90, 80, 24),
    stand('mouse', 48, 93, 54),
    float('chestnut', 84, 92, 13),
  ),
  scene(
    'wheat',
    stand('deciduous-tree', 88, 72, 36),
    stump,
    float('carrot', 40, 78, 11),
    float('chestnut', 52, 78, 9),
    float('sheaf-of-rice', 62, 76, 11),
    stand('mouse', 16, 94, 30, { flip: true }),
    stand('mouse', 84, 94, 30),
    hat(74, 71),
  ),
  scene(
    'wheat',
    bubble(38, 34, 68, 34, 'right'),
    float('cheese-wedge', 20, 35, 15),
    float('cupcake', 38, 30, 15),
    float('grapes', 56, 36, 15),
    stand('mouse', 66, 95, 48),
    hat(50.5, 58, 18),
  ),
  scene(
    'town',
    float('crescent-moon', 14, 14, 14),
    stand('automobile', 24, 84, 34),
    stand('mouse', 62, 96, 21),
    hat(55, 80, 8),
    stand('mouse', 88, 96, 21),
  ),
  scene(
    'hall',
    table(70),
    float('birthday-cake', 24, 54, 26),
    float('cheese-wedge', 48, 58, 19),
    float('grapes', 66, 59, 16),
    float('pie', 84, 58, 17),
    stand('mouse', 40, 95, 17),
    hat(34, 81, 7),
    stand('mouse', 66, 95, 17, { flip: true }),
  ),
  scene(
    'hall',
    stand('door', 80, 74, 56),
    stand('black-cat', 70, 88, 46),
    float('cheese-wedge', 42, 93, 11),
    float('mouse', 14, 80, 17),
    hat(8, 73.2, 7),
    float('mouse', 28, 88, 17),
    float('red-exclamation-mark', 44, 32, 14),
  ),
  scene(
    'nightroom',
    eyes,
    draw('M14 58q20 12 42 0', '#2d2942', 0, 'none'),
    hole,
    stand('mouse', 68, 94, 13),
    hat(63.5, 83.5, 6),
    stand('mouse', 81, 94, 13),
  ),
  scene(
    'hall',
    table(58),
    float('shortcake', 26, 43, 20),
    float('cherries', 76, 46, 14),
    stand('dog', 72, 92, 36),
    stand('poodle', 94, 88, 28),
    float('mouse', 34, 88, 16),
    float('mouse', 15, 88, 16),
    hat(9.4, 81.6, 7),
  ),
  scene(
    'town',
    float('crescent-moon', 84, 16, 15),
    stand('mouse', 28, 94, 32, { flip: true }),
    hat(39, 70, 12),
    stand('mouse', 74, 94, 32, { flip: true }),
    float('backpack', 64, 74, 14),
    float('red-heart', 53, 58, 9),
  ),
  scene(
    'night',
    float('full-moon', 22, 22, 24),
    stand('sheaf-of-rice', 92, 82, 26),
    stand('mouse', 36, 92, 34, { flip: true }),
    float('chestnut', 54, 90, 9),
    stand('cricket', 78, 90, 19),
    float('violin', 68, 78, 13),
    float('notes-at-night', 78, 54, 14),
  ),
]
