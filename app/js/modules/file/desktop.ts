import type { ChosenFile, Files } from './device'

/** Files by the program's window, with the dialogs of the system. A closed dialog answers nothing. */
export const desktopFiles: Files = {
  save: ({ dataUrl, ...file }) =>
    new Promise((resolve, reject) => {
      window.desktop!.onSaveFileReply(({ err, filename }) =>
        err ? reject(new Error(err)) : resolve(filename.replace(/^.*[/\\]/, '')),
      )
      window.desktop!.onRequestEnd(() => resolve(null))
      window.desktop!.saveFile({ ...file, binary: dataUrl?.slice(dataUrl.indexOf('base64,') + 7) })
    }),

  async read(take) {
    const taken: Promise<void>[] = []
    await chooseFiles((chosen) => {
      const one = chosen.then(take)
      one.catch((error) => console.log('Error in readFileElecton:', error))
      taken.push(one)
    })
    await Promise.allSettled(taken)
    if (taken.length) await Promise.any(taken)
  },
}

/** Every chosen file comes with a reply of its own. */
const chooseFiles = (take: (chosen: Promise<ChosenFile>) => void): Promise<void> =>
  new Promise((resolve) => {
    const desktop = window.desktop!
    const listen = () =>
      desktop.onReadFileReply(({ name, type = '' }, error, content = '') => {
        listen()
        take(error ? Promise.reject(new Error(error)) : Promise.resolve({ name, type, content }))
      })
    listen()
    desktop.onRequestEnd(resolve)
    desktop.readFile()
  })
