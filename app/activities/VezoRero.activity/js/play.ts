/*
 * Holds the state of play in shallow refs and hands out the actions that change it. Questions go
 * through `start` into a game; moves and hints replace that game with a new object, which is what
 * a shallow ref notices, so it must not be changed in place. `goOn` closes the question and leads
 * to the result or, against the clock, to the next question. That timed path needs `share` to have
 * been called, because it uses the race.
 */
import { computed, shallowRef } from 'vue'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { redo, undo } from 'vorla-web/kit/undo'
import { gameClock, hasEnd } from 'vorla-web/race/gameclock'
import { shareRace, type Race } from 'vorla-web/race/race'
import {
  boardOf,
  combine,
  endQuestion,
  newGame,
  nextQuestion,
  questionsLeft,
  total,
  withBoard,
  withHint,
  withQuestions,
  type Game,
  type Move,
} from './game'
import { wayToTarget } from './hint'
import { questionMaker, readQuestions, type Level, type Question } from './questions'
import { readSettings, type Play, type Screen, type Settings } from './savedgame'
import type { Operator, Step } from './steps'

const questionsInSeries = 20
const moreQuestions = 10

/** What is played on this page: one question with all the time in the world, or a series against the clock. */
export function usePlay() {
  const makeQuestions = questionMaker()
  /** Null until there is one: who joins others gets theirs. */
  const game = shallowRef<Game | null>(null)
  const screen = shallowRef<Screen | null>(null)
  const settings = shallowRef<Settings>(readSettings({}))
  // The question in play is closed first, without points, so that the total covers complete
  // rounds. There may be no race yet at this moment.
  const clock = gameClock(() => {
    endSeries()
    race.value?.finish(total(game.value!.rounds, 'score'))
  })
  const timed = computed(() => hasEnd(clock.state.value))
  /** Stands as soon as the toolbar does. */
  const race = shallowRef<Race | null>(null)

  function begin() {
    start(makeQuestions(settings.value.level, timed.value ? questionsInSeries : 1))
  }

  // The list must not be empty, as a new game puts its first question on the board at once.
  function start(questions: readonly Question[]) {
    game.value = newGame(questions)
    screen.value = 'game'
    clock.start()
  }

  // Must run before the next question is set up: it takes the steps from the current board and the
  // seconds from the clock as it stands.
  function end(solved: boolean) {
    const { compulsoryOps } = settings.value
    game.value = endQuestion(game.value!, { solved, clock: clock.state.value, compulsoryOps })
  }

  function showResult() {
    clock.stop()
    screen.value = 'result'
  }

  function endSeries() {
    end(false)
    showResult()
  }

  function addQuestions() {
    const { questions } = game.value!
    game.value = withQuestions(game.value!, [
      ...questions,
      ...makeQuestions(settings.value.level, moreQuestions),
    ])
  }

  /** What needs other questions begins a new game, if one is being played. */
  function beginAnew() {
    if (screen.value === 'game') begin()
  }

  return {
    game,
    screen,
    settings,
    clock: clock.state,
    timed,
    board: computed(() => game.value && boardOf(game.value)),
    race,

    begin,
    endSeries,

    /** The question is solved, or passed. */
    goOn(solved: boolean) {
      // Ending comes first because the questions left are counted from the rounds. After the 20th
      // of 20 questions 0 are left, and `nextQuestion` would find nothing to put on a board. The
      // count is taken again after `topUp`, since the list may have been replaced.
      end(solved)
      if (!timed.value) return showResult()
      race.value!.topUp(questionsLeft(game.value!))
      if (questionsLeft(game.value!) === 0) addQuestions() // no host has answered
      game.value = nextQuestion(game.value!)
    },

    combine(move: Move, operator: Operator) {
      // An impossible step, such as 3 - 5 or 7 / 2, gives null and leaves both board and history
      // alone.
      const board = combine(boardOf(game.value!), move, operator)
      if (board) game.value = withBoard(game.value!, board)
    },
    undo() {
      // Only the boards go back. The record of hints stays, so taking a step back doesn't refund
      // one.
      game.value = { ...game.value!, boards: undo(game.value!.boards) }
    },
    redo() {
      game.value = { ...game.value!, boards: redo(game.value!.boards) }
    },

    /** The next step towards the target; looking at it costs points. */
    hint(): Step | undefined {
      // The way is worked out afresh from the present board, and just its first step is shown.
      // Without a way no hint is counted.
      const { numbers, question, steps } = boardOf(game.value!)
      const [next] = wayToTarget(numbers, question.targetNum, steps, settings.value.compulsoryOps)
      if (next) game.value = withHint(game.value!)
      return next
    },

    chooseLevel(level: Level) {
      // The level has to be set before a new game begins, which reads it to make its questions.
      settings.value = { ...settings.value, level }
      beginAnew()
    },
    chooseTime(type: number) {
      // Chosen first, because the kind of clock decides whether one question or a series is made.
      clock.choose(type)
      beginAnew()
    },
    toggleCompulsory(operator: Operator) {
      const { compulsoryOps: chosen } = settings.value
      // With + and - chosen, + leaves just -, whereas / is added at the end. The game goes on, as
      // questions made here have a solution with all four operators.
      const others = chosen.filter((other) => other !== operator)
      const compulsoryOps = others.length < chosen.length ? others : [...chosen, operator]
      settings.value = { ...settings.value, compulsoryOps }
    },

    resume(play: Play) {
      game.value = play.game
      settings.value = play.settings
      screen.value = play.screen
      clock.resume(play.clock)
    },
    state: (): Play | null =>
      game.value &&
      screen.value && {
        game: game.value,
        screen: screen.value,
        settings: settings.value,
        clock: clock.state.value,
      },

    share(palette: PresencePalette) {
      race.value = shareRace({
        bundleId: 'org.kestwold.VezoRero',
        palette,
        clock,
        begin,
        settings: () => ({ ...settings.value }),
        questions: () => ({ questions: game.value!.questions }),
        length: () => game.value?.questions.length ?? 0,
        join(series) {
          // Checked before anything is changed, so that unusable questions leave the present game
          // and settings as they were.
          const questions = readQuestions(series.questions)
          if (!questions) return false
          settings.value = readSettings(series)
          start(questions)
          return true
        },
        more() {
          // The whole list is sent, not just the new part, because the receiver picks what it
          // hasn't seen by position.
          addQuestions()
          return { questions: game.value!.questions }
        },
        onMore(sent) {
          const questions = readQuestions(sent.questions)
          if (questions && game.value) game.value = withQuestions(game.value, questions)
        },
        // A game that is already there, such as a resumed one, is kept.
        onAlone: () => game.value || begin(),
      })
    },
  }
}
