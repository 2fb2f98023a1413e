const rate = 48_000

/** A WAV of steady tones, each with its frequency in hertz and its loudness up to 1. */
export function tone(seconds: number, ...tones: [frequency: number, loudness: number][]): Buffer {
  const wav = Buffer.alloc(44 + 2 * seconds * rate)
  wav.write('RIFF\0\0\0\0WAVEfmt ', 'latin1')
  wav.writeUInt32LE(wav.length - 8, 4)
  // One channel of 16 bits, uncompressed.
  const format = [16, 0x10001, rate, 2 * rate, 0x100002]
  format.forEach((value, index) => wav.writeUInt32LE(value, 16 + 4 * index))
  wav.write('data', 36)
  wav.writeUInt32LE(wav.length - 44, 40)
  for (let at = 0; at < seconds * rate; at++) {
    const sample = tones.reduce(
      (sum, [frequency, loudness]) => sum + loudness * Math.sin((2 * Math.PI * frequency * at) / rate),
      0,
    )
    wav.writeInt16LE(Math.round(32_767 * sample), 44 + 2 * at)
  }
  return wav
}
