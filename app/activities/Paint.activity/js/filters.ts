export const filters = {
  grayscale(data: Uint8ClampedArray) {
    for (let i = 0; i < data.length; i += 4) {
      data[i] = data[i + 1] = data[i + 2] = 0.3 * data[i]! + 0.59 * data[i + 1]! + 0.11 * data[i + 2]!
    }
  },
  invert(data: Uint8ClampedArray) {
    for (let i = 0; i < data.length; i += 4) {
      for (let channel = i; channel < i + 3; channel++) data[channel] = 255 - data[channel]!
    }
  },
}

export type Filter = keyof typeof filters
