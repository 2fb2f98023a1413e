import { afterEach, expect, test, vi } from 'vitest'
import { speech } from './speech'

afterEach(() => vi.unstubAllGlobals())

test('a child who leaves a screen hears no more of it', async () => {
  const heard: string[] = []
  const answers: (() => void)[] = []
  vi.stubGlobal(
    'Worker',
    class {
      onmessage = (_: object) => {}
      postMessage = ({ id }: { id: number }) =>
        answers.push(() => this.onmessage({ data: { id, sound: new Uint8Array(1) } }))
    },
  )
  vi.stubGlobal(
    'Audio',
    class {
      onplaying = () => {}
      play = async () => {
        heard.push('sound')
        this.onplaying()
      }
      pause = () => heard.push('silence')
    },
  )

  speech.speak('One', { onStart: () => heard.push('start of one') }, () => heard.push('end of one'))
  answers.shift()!()
  await vi.waitFor(() => expect(heard).toEqual(['sound', 'start of one']))
  speech.speak('Two', { onStart: () => heard.push('start of two') }, () => heard.push('end of two')) // still being prepared
  speech.stop()
  const atOnce = ['sound', 'start of one', 'silence', 'end of one', 'silence', 'end of two']
  expect(heard).toEqual(atOnce)
  answers.shift()!()
  await new Promise((resolve) => setTimeout(resolve))
  expect(heard).toEqual(atOnce)
})
