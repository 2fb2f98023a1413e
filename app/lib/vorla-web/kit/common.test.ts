import { expect, it } from 'vitest'
import { Common } from './common'

type Colours = Record<string, string>
const after = (colours: Colours, change: Colours) => ({ ...colours, ...change })

it('becomes equal for all who change it at the same time, and for who comes meanwhile', () => {
  const [ada, bo, cy] = [false, false, true].map((joins) => new Common<Colours, Colours>({}, after, joins))
  const post: [who: Common<Colours, Colours>, change: Colours][] = []
  const paint = (who: Common<Colours, Colours>, change: Colours) => {
    who.change(change)
    post.push([who, change])
  }
  const deliver = () => {
    const [from, change] = post.shift()!
    for (const one of [ada!, bo!, cy!]) one.receive(change, one === from)
  }

  paint(ada!, { sky: 'blue' })
  paint(bo!, { sky: 'red', sun: 'yellow' })
  paint(ada!, { sun: 'white' })
  const forCy = ada!.settled
  deliver()
  expect(ada!.now).toEqual({ sky: 'blue', sun: 'white' })
  expect(bo!.now).toEqual({ sky: 'red', sun: 'yellow' })
  deliver()
  cy!.arrive(forCy)
  deliver()
  for (const one of [ada!, bo!, cy!]) expect(one.now).toEqual({ sky: 'red', sun: 'white' })
})
