import { switchOff } from 'vorla-web/kit/camera'

/** Lifts soft voices to the others while something is done with them. */
export async function evenly<T>(sound: MediaStream, take: (even: MediaStream) => Promise<T>): Promise<T> {
  const context = new AudioContext()
  const { stream } = context
    .createMediaStreamSource(sound)
    .connect(new DynamicsCompressorNode(context, { threshold: -40, ratio: 6, knee: 10, attack: 0.01 }))
    .connect(new GainNode(context, { gain: 2 }))
    .connect(context.createMediaStreamDestination()) as MediaStreamAudioDestinationNode
  sound.getTracks()[0]?.addEventListener('ended', () => switchOff(stream)) // somebody has pulled the plug
  return take(stream).finally(() => context.close())
}
