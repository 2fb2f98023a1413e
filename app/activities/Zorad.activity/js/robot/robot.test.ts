// @vitest-environment happy-dom
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, describe, expect, it } from 'vitest'
import { captured, fits } from './pattern'
import { ruleFiles } from './robot'
import { findAnswer, newMemory, readRules } from './rules'

/**
 * Each argument is the inside of one category, and their order counts, as the search starts from
 * the last. Going through readRules gives the tests the same kind of tree as a real file.
 */
const rules = (...categories: string[]) =>
  readRules(`<aiml>\n${categories.map((inside) => `<category>${inside}</category>`).join('\n')}\n</aiml>`)
const rule = (pattern: string, template: string) =>
  `<pattern>${pattern}</pattern>\n<template>${template}</template>`

describe('a pattern', () => {
  // Two rows fail because of a single sign: the ’ in "dog’s" and the comma after "oh" belong to
  // none of the runs that a "*" stands for. The "!" and " ?" behind "hello" are taken up by the
  // run that ends a sentence.
  it.each([
    ['HELLO', 'hello', true],
    ['HELLO', 'Hello!', true],
    ['HELLO', 'hello ?', true],
    ['HELLO', 'hello there', false],
    ['WHAT IS *', 'what is a cat?', true],
    ['WHAT IS *', 'what is a dog’s toy', false],
    ['* CATS', 'I like cats', true],
    ['I AM * YEARS OLD', 'I am 7 years old.', true],
    ['*', 'blorf', true],
    ['*', 'oh, blorf', false],
  ])('%s: "%s" %s', (pattern, sentence, expected) => expect(fits(pattern, sentence)).toBe(expected))

  it('takes no longer for many wildcards', () => {
    const start = performance.now()
    // With no D in the text the match must fail, the case in which a backtracking expression tries
    // the most ways. Here 22 parts meet 3002 places, about 66,000 steps.
    expect(fits('* A * B * C * D', 'a b c '.repeat(500))).toBe(false)
    expect(performance.now() - start).toBeLessThan(500)
  })

  it('captures what its wildcards stand for, as it was typed', () => {
    // Taking "WHAT IS " out leaves "a Cat? " with its capital; then the outer space and the
    // question mark go.
    expect(captured('WHAT IS *', 'what is a Cat?')).toEqual(['a Cat'])
    expect(captured('* LIKES *', 'Zoe likes green frogs')).toEqual(['Zoe', 'green frogs'])
    // The sentence gets a space on both sides, so "HELLO " is found in it and nothing but blanks
    // remain, which are dropped.
    expect(captured('HELLO *', 'hello')).toEqual([])
  })
})

describe('the rules', () => {
  let memory = newMemory()
  // Facts and the last answer would otherwise leak into the next test; answer below reads the
  // variable at each call, so it sees the new memory.
  beforeEach(() => (memory = newMemory()))
  const answer = (sentence: string, ...files: Element[]) => findAnswer(files, sentence, memory)

  it('are tried from the last one of the first file; a silent one ends its file', () => {
    const first = rules(rule('HI *', 'General'), rule('HI THERE', 'Special'), rule('HI YOU', '7 dwarfs'))
    const second = rules(rule('*', 'Second'))
    expect(answer('hi there', first, second)).toBe('Special')
    expect(answer('hi friend', first, second)).toBe('General')
    // "HI YOU" is the last rule that fits, but its text begins with a digit and counts as no
    // answer. The search then goes on to the second file, not back to "HI *".
    expect(answer('hi you', first, second)).toBe('Second')
    expect(answer('bye', readRules('<aiml><category>'), second)).toBe('Second')
    expect(answer('bye', first)).toBeUndefined()
  })

  it('answer only after a certain answer, where they say so', () => {
    const file = rules(
      rule('*', 'Do you like frogs?'),
      `<pattern>YES</pattern><that>Do you like frogs?</that><template>Me too!</template>`,
    )
    // The order matters: the first "yes" finds no earlier answer and falls to "*", the second
    // follows the question about frogs, and the third follows "Me too!", so it falls to "*" again.
    expect(['yes', 'yes', 'yes'].map((sentence) => answer(sentence, file))).toEqual([
      'Do you like frogs?',
      'Me too!',
      'Do you like frogs?',
    ])
  })

  it('remember what they are told, aloud or in silence', () => {
    const file = rules(
      rule('QUIET', '<think><set name="x">yes</set></think>OK'),
      rule('LOUD', '<set name="x">yes</set>'),
      rule('MY NAME IS *', 'Hello <set name="child"><star/></set>!'),
      rule('I HAVE * AND *', '<think><set name="a">*</set></think><think><set name="b">*</set></think>Fine'),
      rule('WHO', '<get name="child"/> with <get name="b"/>, <bot name="name"/>'),
    )
    expect(answer('quiet', file)).toBe('OK')
    expect(memory.facts.get('x')).toBe('yes')
    expect(answer('loud', file)).toBe('yes')
    expect(answer('my name is Zoe', file)).toBe('Hello Zoe!')
    // The first "*" in a set takes "a cat" and the second "a dog", as each search counts the
    // wildcards it has used. The question after this one reads the facts left by the lines above.
    expect(answer('I have a cat and a dog', file)).toBe('Fine')
    expect(answer('who?', file)).toBe('Zoe with a dog, DedeRadoderadad')
  })

  it('choose by what they remember', () => {
    const file = rules(
      rule('SAD', '<think><set name="mood">SAD</set></think>Oh'),
      rule('ONE', 'So: <condition name="mood" value="sad">cheer up</condition>'),
      rule('MANY', 'Lost <condition name="mood"><li value="sad">Hug</li><li>Dance</li></condition>'),
      rule('LIST', '<condition><li name="mood" value="sad">Tea</li><li>Cake</li></condition>'),
    )
    const all = () => ['one', 'many', 'list'].map((sentence) => answer(sentence, file))
    // A condition with both name and value adds its text or nothing, so "So:" stays. One with a
    // list replaces all around it, so "Lost" is gone. An li without a value holds whatever the
    // mood, and must therefore stand last.
    expect(all()).toEqual(['So:', 'Dance', 'Cake'])
    answer('sad', file)
    // The value "sad" is put in capitals before it is compared, the fact is not: the rule has to
    // store "SAD".
    expect(all()).toEqual(['So: cheer up', 'Hug', 'Tea'])
  })

  it('lead to other rules, but never without end', () => {
    const file = rules(
      rule('HELLO', 'Hello to you'),
      rule('HI *', '<srai>hello</srai>'),
      rule('WELL *', 'Well! <sr/>'),
      rule('LOOP', '<srai>loop</srai>'),
      rule('TREE', 'Tree <srai>tree</srai><srai>tree</srai>'),
    )
    expect(answer('hi robot', file)).toBe('Hello to you')
    expect(answer('well hello', file)).toBe('Well! Hello to you')
    // The redirection after the twentieth gives nothing, and since this template is nothing but a
    // redirection, the emptiness passes up to the first call.
    expect(answer('loop', file)).toBeUndefined()
    // Both branches draw on one count kept in the question. With a count for each branch, the
    // searches would double at every level.
    expect(answer('tree', file)).toMatch(/^Tree/)
  })
})

describe('the robot', () => {
  const folder = join(import.meta.dirname, '../alice')
  const load = (name: string) => readRules(readFileSync(join(folder, name), 'utf8'))
  // Unlike askRobot, this gives the whole answer, not just its first sentence. Without a memory of
  // its own, each call starts with an empty one.
  const ask = (sentence: string, memory = newMemory()) =>
    findAnswer(
      ruleFiles(sentence).map((path) => load(path.split('/').at(-1)!)),
      sentence,
      memory,
    )

  it('looks first where the last word begins', () => {
    const names = (sentence: string) => ruleFiles(sentence).map((path) => path.replace(/.*\/|\.aiml/g, ''))
    // W comes last of the letters although "when" ends the sentence: a Set keeps the place where a
    // letter first came, here from "what", and the list is then turned round.
    expect(names('what is your name when')).toEqual(['N', 'Y', 'I', 'W', 'star'])
    expect(names('¿qué 7?')).toEqual(['7', 'star'])
    expect(names('... ')).toEqual(['star'])
  })

  it('has a file for each letter and digit, and every rule in them can be spoken', () => {
    const files = readdirSync(folder).sort()
    expect(files).toEqual([...'0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ', 'star'].map((name) => `${name}.aiml`))
    const silent = files.flatMap((name) => {
      const file = load(name)
      // readRules empties a broken file. Without this check such a file would have no patterns to
      // try and would pass unnoticed.
      expect(file.children.length, name).toBeGreaterThan(0)
      return [...file.querySelectorAll('pattern')]
        .map((pattern) => pattern.textContent.replaceAll('*', 'frog'))
        .filter((sentence) => {
          // The file is asked alone and with nothing remembered. A rule further down may answer in
          // place of the one that gave the pattern; what counts is that the sentence gets words.
          const answer = findAnswer([file], sentence, newMemory())
          return !/^[A-Z]/i.test(answer ?? '')
        })
    })
    expect(silent).toEqual([])
  })

  it('tells the joke that it has offered, or is asked for', () => {
    // One memory serves all three questions, because a rule with a "that" fits a "yes" only while
    // the offer is still the last answer.
    const memory = newMemory()
    const answer = (sentence: string) => ask(sentence, memory)
    expect(answer('tell me about the moon')).toMatch(/Shall I tell you a joke/)
    expect(answer('yes')).toMatch(/nervous wreck/)
    expect(answer('tell me a joke')).toMatch(/^(What|Why) .*!$/)
  })

  it.each(['en', 'fr', 'es'])('knows what to say when the page greets it in %s, or is tired', (language) => {
    // The sentences come from the page's own translations, so a new wording of TypeSomething or
    // Sleepy in one of these languages needs a rule that fits it.
    const texts = JSON.parse(readFileSync(join(folder, `../../locales/${language}.json`), 'utf8'))
    expect(ask(texts.TypeSomething.replace('{{name}}', 'Ada'))).toBe('Hello Ada! Ask me a question')
    expect(ask(texts.Sleepy)).toMatch(/^Good night/)
  })
})
