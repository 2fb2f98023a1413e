/*
 * Holds the exercises a child starts with and builds them in her language. The tables at the top
 * are in English; one function sends their texts through the given translator and wraps them as
 * text, picture or sound. Blanks, answers and ids are tied together by their place in a table, so
 * reordering rows changes more than the display.
 */
import { textItem, type Exercise, type Kind, type Media, type Pair, type Written } from './exercises'

/**
 * Only the bare file name is stored; no folder is added here.
 */
const picture = (file: string): Media => ({ type: 'image', data: file })
const sound = (file: string): Media => ({ type: 'audio', data: file })

/** The clue in the picture, the sound or the text, and the word that hides among the letters. */
const vehicles: [clue: string, word: string][] = [
  ['It carries many children to school.', 'bus'],
  ['plane.png', 'plane'],
  ['car.png', 'car'],
  ['It has two wheels, and you push the pedals.', 'bicycle'],
  ['train.mp3', 'train'],
  ['canoe.png', 'canoe'],
  ['It flies to the moon.', 'rocket'],
  ['sail.png', 'sailboat'],
]

/**
 * Stands in the right order, from smallest to greatest, and goes into the exercise like that,
 * untranslated.
 */
const numerals = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X']

/**
 * The number between the hyphens is the row's place counted from 1: the word for -2- is the second
 * answer. A moved row needs a new number, and a translated line must keep its own.
 */
const families: [line: string, female: string][] = [
  ['The lion lives with the -1-.', 'lioness'],
  ['The bull lives with the -2-.', 'cow'],
  ['The rooster lives with the -3-.', 'hen'],
  ['The stallion lives with the -4-.', 'mare'],
  ['The ram lives with the -5-.', 'ewe'],
  ['The tiger lives with the -6-.', 'tigress'],
]

/** An exercise in English, whatever the child speaks. */
const toBe: [line: string, form: string][] = [
  ['I -1- seven years old.', 'am'],
  ['You -2- my best friend.', 'are'],
  ['He -3- in the garden.', 'is'],
  ['She -4- a doctor.', 'is'],
  ['We -5- at school.', 'are'],
  ['It -6- cold today.', 'is'],
  ['They -7- my cousins.', 'are'],
  ['My dog -8- hungry.', 'is'],
  ['I -9- very happy.', 'am'],
  ['The stars -10- bright.', 'are'],
]

/**
 * Each capital also serves as a wrong option for other questions. The steps 2, 3 and 5 wrap around
 * the eight rows: France gets Cairo, Madrid and Rome, and Peru gets Tokyo, Cairo and Ottawa. In a
 * shorter list, steps could meet on the same capital or on the right one.
 */
const capitals: [question: string, capital: string][] = [
  ['What is the capital of France?', 'Paris'],
  ['What is the capital of Japan?', 'Tokyo'],
  ['What is the capital of Egypt?', 'Cairo'],
  ['What is the capital of Spain?', 'Madrid'],
  ['What is the capital of Canada?', 'Ottawa'],
  ['What is the capital of Italy?', 'Rome'],
  ['What is the capital of Senegal?', 'Dakar'],
  ['What is the capital of Peru?', 'Lima'],
]
/** How far down the list the wrong capitals stand. */
const wrong = [2, 3, 5]

/**
 * These are parts of file names, for a picture and a sound each, so they aren't translated.
 */
const animals = ['dog', 'cat', 'cow', 'sheep']

/**
 * The example in a question shows how to write the unit. Question and answer are translated
 * separately, so both must use the same form in every language.
 */
const proportions: [question: string, answer: string][] = [
  ['A rope is 20 m long. How long is 50 % of it? Write it like this: 3 m', '10 m'],
  ['You walk 4 km in one hour. How far do you walk in 3 hours? Write it like this: 3 km', '12 km'],
  ['A cake for 4 children needs 2 eggs. How many eggs does a cake for 8 children need?', '4'],
  ['A cheese weighs 100 g. You eat 25 % of it. How much do you eat? Write it like this: 3 g', '25 g'],
  ['A bottle holds 2 l of water. How much do 5 bottles hold? Write it like this: 3 l', '10 l'],
]

/** The exercises that every child finds at first, in her language. */
export function defaultExercises(get: (english: string) => string): Exercise[] {
  const told = (english: string) => textItem(get(english))
  // The ending of the English entry decides: `plane.png` becomes a picture, `train.mp3` a sound,
  // and everything else is translated.
  const clue = (clue: string) =>
    clue.endsWith('.png') ? picture(clue) : clue.endsWith('.mp3') ? sound(clue) : told(clue)
  // Ids count from 1 within each exercise. The answer stays a plain string, unlike the question,
  // which becomes an item.
  const written = (rows: [question: string, answer: string][]): Written[] =>
    rows.map(([question, answer], place) => ({
      id: place + 1,
      question: clue(question),
      answer: get(answer),
    }))
  // The type parameter keeps the exact kind, so that each object below fits its own variant of
  // `Exercise`. The lists of scores and times are new for each exercise, and `userLanguage` is
  // 'en' whatever the translator returns.
  const common = <K extends Kind>(id: number, type: K, title: string, thumbnail: string) => ({
    title: get(title),
    id,
    type,
    scores: [],
    times: [],
    thumbnail,
    userLanguage: 'en',
    shared: false,
  })

  // The ids 1 to 7 follow the order of the list. In the capitals the right option comes first, and
  // `correctAns` is built separately with the same text, so it matches by content and not by
  // identity.
  return [
    {
      ...common(1, 'WORD_PUZZLE', 'Vehicles', 'puzzle.png'),
      questions: written(vehicles),
      diagonals: true,
    },
    {
      ...common(2, 'REORDER', 'Roman numerals', 'numerals.jpg'),
      question: told('Put the numbers in order, from the smallest to the greatest.'),
      list: numerals.map(textItem),
    },
    {
      ...common(3, 'CLOZE', 'Animal families', 'animal.png'),
      question: told('What is the female animal called?'),
      clozeText: families.map(([line]) => get(line)).join('\n'),
      answers: families.map(([, female]) => get(female)),
      writeIn: 'WRITEIN',
    },
    {
      ...common(4, 'CLOZE', 'The verb “to be”', 'conjugate.jpg'),
      question: told('Choose the right form of the verb “to be”.'),
      clozeText: toBe.map(([line]) => line).join('\n'),
      answers: toBe.map(([, form]) => form),
      writeIn: 'OPTIONS',
    },
    {
      ...common(5, 'MCQ', 'Capitals of the world', 'world.png'),
      questions: capitals.map(([question, capital], place) => ({
        id: place + 1,
        question: told(question),
        options: [
          told(capital),
          ...wrong.map((further) => told(capitals[(place + further) % capitals.length]![1])),
        ],
        correctAns: told(capital),
      })),
    },
    {
      ...common(6, 'MATCHING_PAIR', 'Animal sounds', 'bark.png'),
      pairs: animals.map((animal, place): Pair => ({
        id: place + 1,
        question: picture(`${animal}.png`),
        answer: sound(`${animal}.mp3`),
      })),
    },
    {
      ...common(7, 'FREE_TEXT_INPUT', 'Percentages and proportions', 'discount.png'),
      questions: written(proportions),
    },
  ]
}
