export interface Point {
  x: number
  y: number
}

export interface Joint extends Readonly<Point> {
  readonly name: string
}

/** The twelve joints of a figure, always in the order of `joints`. One unit is a pixel at zoom 1. */
export type Pose = readonly Joint[]

/** Each with its place in a new figure, from the point where that is put. */
export const joints = [
  ['head', 0, -65],
  ['body', 0, -45],
  ['hips', 0, 15],
  ['leftKnee', -15, 55],
  ['leftFoot', -20, 95],
  ['rightKnee', 15, 55],
  ['rightFoot', 20, 95],
  ['leftElbow', -25, -35],
  ['leftHand', -40, -5],
  ['rightElbow', 25, -35],
  ['rightHand', 40, -5],
  ['middle', 0, -15],
] as const

export type JointName = (typeof joints)[number][0]
export const jointNames: readonly JointName[] = joints.map(([name]) => name)

/** The place of a joint in a pose: `at.head` is 0. */
export const at = Object.fromEntries(jointNames.map((name, index) => [name, index])) as Record<
  JointName,
  number
>

/** From the hips outwards, so that each bone finds its parent in place. */
export const boneLengths: readonly (readonly [parent: JointName, child: JointName, length: number])[] = [
  ['hips', 'middle', 30],
  ['middle', 'body', 30],
  ['body', 'head', 20],
  ['body', 'leftElbow', 40],
  ['leftElbow', 'leftHand', 30],
  ['body', 'rightElbow', 40],
  ['rightElbow', 'rightHand', 30],
  ['hips', 'leftKnee', 40],
  ['leftKnee', 'leftFoot', 40],
  ['hips', 'rightKnee', 40],
  ['rightKnee', 'rightFoot', 40],
]

/** The lines that a figure is drawn with, besides its head. */
export const limbs: readonly (readonly JointName[])[] = [
  ['head', 'body', 'middle', 'hips'],
  ['hips', 'leftKnee', 'leftFoot'],
  ['hips', 'rightKnee', 'rightFoot'],
  ['body', 'leftElbow', 'leftHand'],
  ['body', 'rightElbow', 'rightHand'],
]
