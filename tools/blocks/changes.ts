/** One place in the editor's script. What it then asks of `blockHome` stands in js/editor.ts of the activity. */
interface Change {
  /**
   * Appears in the error when the change doesn't fit, so it should tell which one it is.
   */
  why: string
  /** The text, or where it begins and ends. */
  from: string | [begin: string, end: string]
  /**
   * Takes the place of the whole stretch, its beginning and end included; what should stay of them
   * must be repeated here.
   */
  to: string
  /** How often it stands there, if not once. */
  times?: number
}

/**
 * Gives source text, not objects: Ld is a name inside the editor's script.
 */
const tagsOf = (...names: string[]) =>
  `[${names.map((name) => `{tag:"${name}",intlLabel:Ld.${name}}`).join(',')}]`

/**
 * Applied from top to bottom, each to the script that the ones before have left. A text that an
 * earlier change removes or adds counts as such for the later ones.
 */
const changes: Change[] = [
  {
    why: 'Its own collections lie on a server',
    from: [`JSON.parse('[{"name":"Abby-a"`, `]')`],
    to: 'blockHome.costumes',
  },
  { why: 'so do the backdrops', from: [`JSON.parse('[{"name":"Arctic"`, `]')`], to: 'blockHome.backdrops' },
  { why: 'the sprites', from: [`JSON.parse('[{"name":"Abby"`, `]')`], to: 'blockHome.sprites' },
  { why: 'and the sounds', from: [`JSON.parse('[{"name":"A Bass"`, `]')`], to: 'blockHome.sounds' },
  {
    why: 'Ours have fewer kinds of pictures',
    from: ['[{tag:"animals",intlLabel:Ld.animals},{tag:"people"', ']'],
    to: tagsOf('animals', 'food', 'indoors', 'outdoors'),
  },
  {
    why: 'of backdrops',
    from: ['[{tag:"fantasy",intlLabel:Ld.fantasy},{tag:"music"', ']'],
    to: tagsOf('outdoors', 'indoors', 'space', 'underwater'),
  },
  {
    why: 'and of sounds',
    from: ['[{tag:"animals",intlLabel:Ld.animals},{tag:"effects"', ']'],
    to: tagsOf('animals', 'food', 'indoors', 'outdoors'),
  },
  {
    why: 'What is chosen there comes from us',
    from: 'return"".concat(this.assetHost,"/internalapi/asset/").concat(e.assetId,".").concat(e.dataFormat,"/get/")',
    to: 'return blockHome.address(e.assetId)',
  },
  {
    why: 'and so do the small pictures of it',
    from: '"https://cdn.assets.scratch.mit.edu/internalapi/asset/".concat(e,"/get/")',
    to: 'blockHome.address(e)',
  },
  {
    why: 'A new project begins with a picture of ours',
    from: 'assetType:"Project",dataFormat:"JSON",data:JSON.stringify(i)',
    to: 'assetType:"Project",dataFormat:"JSON",data:JSON.stringify(blockHome.newProject(i))',
  },
  {
    why: 'The sounds of the music blocks are files',
    from: 't.decodeSoundPlayer({data:{buffer:e}})',
    to: 'fetch(e).then((e=>e.arrayBuffer())).then((e=>t.decodeSoundPlayer({data:{buffer:e}})))',
  },
  {
    why: 'Some extensions need servers, others a helper program for a device',
    from: 'helpLink:"https://scratch.mit.edu/vernier"}]',
    to: 'helpLink:"https://scratch.mit.edu/vernier"}].filter((e=>!["text2speech","translate","microbit","ev3","boost","wedo2","gdxfor"].includes(e.extensionId)))',
  },
  {
    why: 'A project that asks for code from elsewhere would never open',
    from: 'const i=new Worker("./extension-worker.js");',
    to: 'return o(new Error("Unknown extension"));const i=0;',
  },
  {
    why: 'The child has chosen her language',
    from: 'let t="en",o=window.navigator.userLanguage||window.navigator.language;',
    to: 'let t="en",o=blockHome.language;',
  },
  {
    why: 'A finger that presses a block trembles',
    from: '.DRAG_RADIUS=3',
    to: '.DRAG_RADIUS=10',
    times: 6,
  },
  {
    why: 'There are no cat blocks',
    from: '__webpack_require__(t?11424:3001)',
    to: '__webpack_require__(3001)',
  },
  { why: 'so nobody needs their library', from: ['61243:(e,t,o)=>{', ',56698:'], to: '56698:' },
  { why: 'The map of the source stays behind', from: '//# sourceMappingURL=scratch-gui.js.map', to: '' },
]

/** What the editor calls them. */
const spoken = ['en', 'es', 'fr', 'de', 'pt-br', 'ar', 'ja', 'pl']

/** Keeps only the texts of our languages: reading those of seventy others takes a second on a slow machine. */
function inOurLanguages(script: string): string {
  // The texts come in two groups, one of assignments and one of entries in an object. Splitting
  // before a lookahead loses no characters, so the pieces can simply be joined again.
  const [before, ...blocks] = script.split(/(?=\bn\.ScratchMsgs\.locales(?:\.\w|\["))/)
  // The last assignment carries the rest of the script behind it, the second group included, so it
  // can't be filtered like the others.
  const last = blocks.pop()!
  const [buttons, ...others] = last.split(/(?=\b\w+:{"gui\.alerts\.lostP|"[\w-]+":{"gui\.alerts\.lostP)/)
  // Reads the language at the start of a piece from either group: both
  // n.ScratchMsgs.locales["pt-br"] and "pt-br":{ give pt-br.
  const languageOf = (text: string) => /^(?:n\.ScratchMsgs\.locales\W+)?"?([\w-]+)/.exec(text)![1]!
  const ours = (texts: string[]) => texts.filter((text) => spoken.includes(languageOf(text)))
  // The last entry also has the remaining script behind it and stays, whatever its language.
  const end = others.pop()!
  const kept = [ours(blocks), ours(others)]
  // Each group must give exactly eight. A language of ours that came last in its group would be
  // missing from the count and stop the run here too.
  if (kept.some(({ length }) => length !== spoken.length)) throw new Error('Some languages are missing')
  return [before, ...kept[0]!, buttons, ...kept[1]!, end].join('')
}

/** Sixteen short sounds stand in the script itself. */
const soundsInside = 16

/** The editor's script with our changes; each must fit as often as it says, since another version may look different. */
export function changed(script: string, pixelFont: Buffer, soundIn: (file: Buffer) => Buffer): string {
  // Base64 has no quotation mark, so the first one after the beginning ends the old font. The
  // replacement sets it again.
  const font = {
    why: 'The licence of its own pixel font doesn’t go with ours',
    from: ['40882:e=>{e.exports="', '"'] as [string, string],
    to: `40882:e=>{e.exports="${pixelFont.toString('base64')}"`,
  }
  let sounds = 0
  // First the changes, then the languages, then the sounds: what is left after the first two is
  // searched for MP3 data, and each file found goes through soundIn.
  const audible = inOurLanguages([...changes, font].reduce(apply, script)).replace(
    /"data:audio\/mpeg;base64,([\w+/=]+)"/g,
    (_, file: string) => {
      sounds++
      return `"data:audio/mpeg;base64,${soundIn(Buffer.from(file, 'base64')).toString('base64')}"`
    },
  )
  // A replacement that finds nothing raises no error by itself, so the count has to show that the
  // pattern still fits.
  if (sounds !== soundsInside) throw new Error(`${sounds} sounds instead of ${soundsInside}`)
  return audible
}

function apply(script: string, { why, from, to, times = 1 }: Change): string {
  // A plain text gets an empty end, which indexOf finds at 0, so nothing beyond the text itself is
  // removed.
  const [begin, end] = typeof from === 'string' ? [from, ''] : from
  const [before, ...places] = script.split(begin)
  // Splitting at the beginning gives one piece more than there are places, and the first piece is
  // what stands before them.
  if (places.length !== times) throw new Error(`It fits ${places.length} times, not ${times}: ${why}`)
  const changed = places.map((after) => {
    // Takes the nearest end and looks for it no further than the next beginning. With [1 and ] as
    // the marks and L as the new text, x[1,2]y becomes xLy.
    const rest = after.indexOf(end)
    if (rest < 0) throw new Error(`It has no end: ${why}`)
    return to + after.slice(rest + end.length)
  })
  return before + changed.join('')
}
