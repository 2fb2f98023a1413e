import { expect, test } from 'vitest'
import { usePlay } from './play'
import { legalMoves } from './position'

test('the journal gets the move that is still on its way to a friend', () => {
  const play = usePlay()
  const later = () => {}
  play.join({
    shared: true,
    host: true,
    move: later,
    begin: later,
    arrange: later,
    tellTimes: later,
    timeUp: later,
  })
  play.opponent.value = { name: 'Bo', networkId: 'Bo', colorvalue: { stroke: '#005FE4', fill: '#FF2B34' } }
  const [move] = legalMoves(play.game.value.position)
  play.move(move!)
  expect(play.entry().table.game.moves).toEqual([move])
})
