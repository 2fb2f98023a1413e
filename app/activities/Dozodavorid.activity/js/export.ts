import { loadDataUrl } from 'vorla-web/kit/files'
import { exportToJournal } from 'vorla-web/kit/journal'

/** Pixels a side; the picture fills the square. */
const side = 210

export async function exportPicture(address: string, word: string, done: string): Promise<void> {
  const picture = new Image(side, side)
  picture.crossOrigin = 'anonymous'
  picture.src = address
  try {
    await picture.decode()
    const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side })
    canvas.getContext('2d')!.drawImage(picture, 0, 0, side, side)
    const text = canvas.toDataURL('image/png')
    const stored = await exportToJournal({ text, mimetype: 'image/png', title: `${word}.png`, done })
    if (stored) console.log(`image '${word}' saved in journal.`)
  } catch (reason) {
    console.log('This picture can’t be had:', reason)
  }
}

export async function exportVoice(recording: string, word: string, done: string): Promise<void> {
  const mimetype = 'audio/mpeg'
  try {
    const text = await loadDataUrl(`${recording}.mp3`, mimetype)
    const stored = await exportToJournal({ text, mimetype, title: `${word}.mp3`, done })
    if (stored) console.log(`sound '${word}' saved in journal.`)
  } catch (reason) {
    console.log('This voice can’t be had:', reason)
  }
}
