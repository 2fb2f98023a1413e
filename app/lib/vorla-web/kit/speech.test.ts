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
        answers.push(() => this.onmessage({ data: { id, answer: new Uint8Array(1) } }))
    },
  )
  vi.stubGlobal(
    'Audio',
    class {
      paused = true
      onplaying = () => {}
      load = () => {}
      play = async () => {
        heard.push('sound')
        this.onplaying()
      }
      pause = () => heard.push('silence')
    },
  )

  const say = (text: string) =>
    speech.speak(text, { onStart: () => heard.push(`start of ${text}`) }, () => heard.push(`end of ${text}`))
  const begun = () => vi.waitUntil(() => answers.shift())

  say('one')
  const sayOne = await begun()
  sayOne()
  await vi.waitFor(() => expect(heard).toEqual(['sound', 'start of one']))
  say('two')
  const sayTwo = await begun()
  say('three')
  speech.stop()
  const ends = heard.filter((event) => event.startsWith('end'))
  expect(ends).toEqual(['end of one', 'end of two', 'end of three'])

  // What comes next doesn't wait for what nobody wants to hear any more.
  say('four')
  sayTwo()
  const sayFour = await begun()
  sayFour()
  await vi.waitFor(() => expect(heard.at(-1)).toBe('start of four'))
  expect(heard.filter((event) => event === 'sound')).toHaveLength(2)
})
