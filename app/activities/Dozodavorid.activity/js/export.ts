import { loadDataUrl } from 'vorla-web/kit/files'
import { exportToJournal } from 'vorla-web/kit/journal'

/** Pixels a side; the picture fills the square. */
const side = 210

export async function exportPicture(picture: HTMLImageElement, word: string, done: string): Promise<void> {
  await picture.decode()
  const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side })
  canvas.getContext('2d')!.drawImage(picture, 0, 0, side, side)
  const text = canvas.toDataURL('image/png')
  await exportToJournal({ text, mimetype: 'image/png', title: `${word}.png`, done })
}

export async function exportVoice(recording: string, word: string, done: string): Promise<void> {
  const mimetype = 'audio/mpeg'
  try {
    const text = await loadDataUrl(`${recording}.mp3`, mimetype)
    await exportToJournal({ text, mimetype, title: `${word}.mp3`, done })
  } catch (reason) {
    console.log('This voice can’t be had:', reason)
  }
}
