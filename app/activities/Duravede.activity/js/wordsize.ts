import { ref } from 'vue'

const hand = 'Graphecrit'
const pen = document.createElement('canvas').getContext('2d')!

let asked = false
const loaded = ref(false)

/** The font comes with the first word, and can be measured only then. */
function load() {
  asked = true
  void document.fonts.load(`1px ${hand}`).then(() => (loaded.value = true))
}

/** Lets the style sheet write a joined-up word as large as its box allows. */
export function wordSize(word: string) {
  if (!asked) load()
  pen.font = `100px ${loaded.value ? hand : 'cursive'}`
  return { '--word-width': pen.measureText(word).width / 100 }
}
