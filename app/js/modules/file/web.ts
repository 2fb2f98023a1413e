import { toBlob } from 'vorla-web/kit/base64'
import { dataUrlOf } from 'vorla-web/kit/files'
import { getBrowserName } from '../../platform'
import type { Files } from './device'
import { textOf } from './letters'
import { isTextType, validTypes } from './types'

/** Files by the means of a browser: a download, and its own choice of files. */
export const webFiles: Files = {
  async save({ filename, mimetype, text, dataUrl }) {
    const content =
      dataUrl === undefined ? new Blob([text ?? ''], { type: mimetype }) : toBlob(dataUrl, mimetype)
    const link = document.createElement('a')
    link.href = URL.createObjectURL(content)
    link.download = filename
    link.click()
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
    // Safari, on all its devices, forgets a download when the next one begins at once.
    if (/Safari|iOS/.test(getBrowserName())) await new Promise((resolve) => setTimeout(resolve, 500))
    return filename
  },

  async read(take) {
    const files = await choose()
    if (!files) return console.log('File selection was cancelled')
    if (!files.length) return console.log('No files were selected')
    const taken: Promise<void>[] = []
    for (const file of files) {
      const failed = (error: unknown) => console.log('Error in readFileWeb', file.name, error)
      try {
        const { name, type } = file
        taken.push(take({ name, type, content: await read(file) }).catch(failed))
      } catch (error) {
        failed(error)
      }
    }
    await Promise.all(taken)
  },
}

const choose = (): Promise<File[] | null> =>
  new Promise((resolve) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.multiple = true
    input.accept = [...validTypes, '.wav'].join()
    input.onchange = () => resolve([...(input.files ?? [])].map(named))
    input.oncancel = () => resolve(null)
    input.click()
  })

/** Firefox and Safari have other names for a WAV. */
const named = (file: File) =>
  /^audio\/(x-wav|wave|vnd\.wave)$/.test(file.type)
    ? new File([file], file.name, { type: 'audio/wav' })
    : file

async function read(file: File): Promise<string> {
  if (!validTypes.includes(file.type)) throw new Error(`Invalid file type: ${file.type}`)
  if (isTextType(file.type)) return textOf(file)
  return dataUrlOf(file).catch((error) => Promise.reject(new Error(`Error reading file: ${error}`)))
}
