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
      play = async () => heard.push('sound')
      pause = () => heard.push('silence')
    },
  )

  speech.speak('One', {}, () => heard.push('end of one'))
  answers.shift()!()
  await vi.waitFor(() => expect(heard).toEqual(['sound']))
  speech.speak('Two', {}, () => heard.push('end of two')) // still being prepared
  speech.stop()
  const atOnce = ['sound', 'silence', 'end of one', 'silence', 'end of two']
  expect(heard).toEqual(atOnce)
  answers.shift()!()
  await new Promise((resolve) => setTimeout(resolve))
  expect(heard).toEqual(atOnce)
})
