import { switchOff } from 'vorla-web/kit/camera'

/** Lifts soft voices to the others while something is done with them. */
export async function evenly<T>(sound: MediaStream, take: (even: MediaStream) => Promise<T>): Promise<T> {
  const context = new AudioContext()
  const even = new MediaStreamAudioDestinationNode(context, { channelCount: 1 })
  context
    .createMediaStreamSource(sound)
    .connect(new DynamicsCompressorNode(context, { threshold: -40, ratio: 6, knee: 10 }))
    .connect(new GainNode(context, { gain: 2 }))
    .connect(even)
  // Somebody has pulled the plug.
  sound.getTracks()[0]?.addEventListener('ended', () => switchOff(even.stream))
  return take(even.stream).finally(() => context.close())
}
