/**
 * The ready-made animations of Stickman. Each bone has an angle in degrees: those of the trunk are measured from
 * straight up, those of arms and legs from straight down, and all of them turn towards the right of the screen.
 */
export interface Stance {
  /** Lower and upper back, and the head. */
  back: [number, number, number]
  /** Upper arm and forearm, thigh and shin. */
  leftArm: [number, number]
  rightArm: [number, number]
  leftLeg: [number, number]
  rightLeg: [number, number]
  /** How high above the ground the lower foot is. */
  jump?: number
  /** How far the hips are from the middle. */
  aside?: number
}

/** One leg through a whole stride: it lands, carries, pushes off, and swings forward again. */
const stride: [thigh: number, shin: number][] = [
  [34, 12],
  [22, -14],
  [0, -18],
  [-24, -36],
  [-28, -84],
  [-4, -108],
  [38, -62],
  [58, -16],
]
const flight = [6, 0, 0, 8, 6, 0, 0, 8]

const run: Stance[] = stride.map((leg, step) => {
  const swing = Math.cos((2 * Math.PI * step) / stride.length)
  return {
    back: [10, 14, 10],
    leftArm: [-8 - 48 * swing, 78 - 48 * swing],
    rightArm: [-8 + 48 * swing, 78 + 48 * swing],
    leftLeg: leg,
    rightLeg: stride[(step + stride.length / 2) % stride.length]!,
    jump: flight[step]!,
  }
})

const guard: Stance = {
  back: [4, 8, 6],
  leftArm: [18, 150],
  rightArm: [38, 142],
  leftLeg: [-24, -34],
  rightLeg: [30, 6],
}
const low: Stance = { ...guard, leftLeg: [-26, -46], rightLeg: [40, 2], back: [6, 12, 8] }
const jab: Stance = { ...guard, rightArm: [84, 92], back: [8, 14, 10], aside: 5 }
const cross: Stance = {
  ...guard,
  back: [14, 24, 14],
  leftArm: [86, 94],
  rightArm: [30, 150],
  leftLeg: [-34, -48],
  aside: 10,
}
const uppercut: Stance = { ...guard, back: [2, 0, -4], leftArm: [70, 172], jump: 5, aside: 6 }

const boxing: Stance[] = [guard, low, guard, jab, guard, jab, low, cross, guard, low, uppercut, guard]

const stand: Stance = {
  back: [0, 0, 0],
  leftArm: [-34, -14],
  rightArm: [34, 14],
  leftLeg: [-14, -6],
  rightLeg: [14, 6],
}

/** Seen in a mirror: left becomes right. */
const mirrored = ({ back, leftArm, rightArm, leftLeg, rightLeg, jump, aside = 0 }: Stance): Stance => {
  const turned = <Angles extends number[]>(angles: Angles) => angles.map((angle) => -angle) as Angles
  return {
    back: turned(back),
    leftArm: turned(rightArm),
    rightArm: turned(leftArm),
    leftLeg: turned(rightLeg),
    rightLeg: turned(leftLeg),
    jump,
    aside: -aside,
  }
}

/** One arm points to the sky and then down across the body, with the hips swinging; then the other one. */
const pointUp: Stance = {
  back: [-10, 4, 8],
  leftArm: [-56, 30],
  rightArm: [142, 146],
  leftLeg: [-18, 2],
  rightLeg: [24, 14],
  aside: 9,
}
const pointDown: Stance = {
  back: [8, -8, -10],
  leftArm: [-56, 30],
  rightArm: [10, -48],
  leftLeg: [-26, -12],
  rightLeg: [20, -6],
  aside: -8,
}
const disco = [pointUp, pointDown, pointUp, { ...stand, leftArm: [-70, -150], rightArm: [70, 150] } as Stance]
const dance1: Stance[] = [...disco, ...disco.map(mirrored)]

/** Arms like waves, then a kick to the side and a jump. */
const wave: Stance = { ...stand, leftArm: [-100, -64], rightArm: [80, 122], back: [-4, -6, -8], aside: -5 }
const kick: Stance = {
  back: [-12, -12, -6],
  leftArm: [-112, -128],
  rightArm: [62, 40],
  leftLeg: [-2, -4],
  rightLeg: [62, 58],
  aside: -8,
}
const crouch: Stance = {
  back: [0, 6, 4],
  leftArm: [-30, 26],
  rightArm: [30, -26],
  leftLeg: [-48, 22],
  rightLeg: [48, -22],
}
const star: Stance = {
  back: [0, 0, 0],
  leftArm: [-132, -142],
  rightArm: [132, 142],
  leftLeg: [-38, -34],
  rightLeg: [38, 34],
  jump: 26,
}
const dance2: Stance[] = [
  wave,
  mirrored(wave),
  wave,
  kick,
  stand,
  mirrored(kick),
  mirrored(wave),
  wave,
  crouch,
  star,
  crouch,
  stand,
]

export const moves = { run, boxing, dance1, dance2 }
