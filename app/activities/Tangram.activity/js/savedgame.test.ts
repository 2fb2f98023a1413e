import { describe, expect, it } from 'vitest'
import { clockOf } from 'vorla-web/race/gameclock'
import { collectionOf, draw } from './collection'
import { shippedFigures } from './dataset'
import { allApart } from './draft'
import { answered, hintCount, newGame, withHint } from './game'
import { readPuzzle, readPuzzles, toSentPuzzle } from './puzzles'
import { randomFigure } from './randomfigure'
import { fromSaved, toSaved, type Play } from './savedgame'
import { atRest, solution } from './table'

const { name, targetTans } = shippedFigures[0]!.tangrams[0]!
const swan = readPuzzle(name, targetTans)!
const surprise = { name: 'Random', figure: randomFigure() }
const begun = solution(atRest('tall'), swan.figure).map((piece, index) =>
  index < 4 ? piece : atRest('tall')[index]!,
)

const play: Play = {
  screen: 'game',
  view: 'play',
  level: 1,
  isRandom: false,
  clock: { ...clockOf(1), time: 40, active: true },
  collection: draw(collectionOf(shippedFigures), () => 0)!.rest,
  game: withHint({ ...newGame([swan, surprise], 1, 120), levelBonus: true }, 4),
  format: 'tall',
  pieces: begun,
  draft: null,
}
const again = (play: Play) => fromSaved(JSON.parse(JSON.stringify(toSaved(play))), play.format)

describe('the journal', () => {
  it('gives a game back as it was', () => {
    const { pieces, game, ...rest } = again(play)
    const { pieces: before, game: _, ...others } = play
    expect(rest).toEqual(others)
    expect(toSaved({ ...play, game }).puzzles).toEqual(toSaved(play).puzzles)
    expect(pieces.slice(0, 4)).toEqual(before.slice(0, 4))
    expect(pieces.map(({ laid }) => laid)).toEqual(before.map(({ laid }) => laid))
  })

  it('leads back to the list or the result from where nobody can go on', () => {
    const over = { ...play, game: answered(play.game!, 30, null) }
    expect(again({ ...over, screen: 'leaderboard' }).screen).toBe('result')
    expect(again({ ...play, screen: 'categoryForm' }).screen).toBe('dataset-list')
    expect(again({ ...play, screen: 'game', game: null }).screen).toBe('dataset-list')
  })

  it('gives back a figure that is being made', () => {
    const draft = { id: '1#5', name: 'My Cat', category: 'Animals', pieces: allApart() }
    expect(again({ ...play, screen: 'setting-editor', draft })).toMatchObject({
      screen: 'setting-editor',
      draft,
    })
  })

  it('takes figures that somebody has made elsewhere, and nothing that can’t be laid', () => {
    const broken = { id: '9#1', name: 'Broken', targetTans: targetTans.slice(1) }
    const dataSet = [{ id: 9, name: 'Ours', tangrams: [broken, { id: '9#2', name, targetTans }] }]
    const { screen, collection } = fromSaved({ type: 'game-dataset', dataSet }, 'wide')
    expect(screen).toBe('dataset-list')
    expect(collection.current).toBe('Ours')
    expect(collection.dataSet[0]!.tangrams.map(({ id }) => id)).toEqual(['9#2'])
    const animals = { id: 10, name: 'Animals', tangrams: [] }
    expect(fromSaved({ dataSet: [...dataSet, animals] }, 'wide').collection.current).toBe('Animals')
    expect(() => fromSaved({ dataSet: [] }, 'wide')).toThrow()
  })
})

describe('points', () => {
  const game = newGame([swan], 0, 0)
  const score = (played: typeof game, seconds: number) =>
    answered(played, seconds, swan.figure.tans).answers[0]!.score
  const hinted = [0, 1, 2, 3, 4, 5, 6].reduce(withHint, game)

  it.each([
    [game, 10, 19],
    [game, 59, 7],
    [game, 60, 6],
    [{ ...game, levelBonus: true }, 3, 23],
    [hinted, 60, 0],
    [withHint(withHint(game, 3), 3), 60, 5],
  ])('for doing it alone and quickly: %#', (played, seconds, expected) => {
    expect(score(played, seconds)).toBe(expected)
  })

  it('count each hint once', () => expect(hintCount(withHint(withHint(game, 3), 3))).toBe(1))
})

it('the other children get puzzles that they can check', () => {
  const sent = JSON.parse(JSON.stringify([swan, surprise].map(toSentPuzzle)))
  expect(readPuzzles(sent)!.map(toSentPuzzle)).toEqual([swan, surprise].map(toSentPuzzle))
  sent[1].tangram.tans[0].orientation = 8
  expect(readPuzzles(sent)).toBeNull()
})
