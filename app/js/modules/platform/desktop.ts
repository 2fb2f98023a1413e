import type { ChosenFile, Files } from './files'

/** Files by the program's window, with the dialogs of the system. A closed dialog answers nothing. */
export const desktopFiles: Files = {
  save: ({ dataUrl, ...file }) =>
    new Promise((resolve, reject) => {
      window.desktop!.onSaveFileReply(({ err }) => (err ? reject(new Error(err)) : resolve()))
      window.desktop!.saveFile({ ...file, binary: dataUrl?.slice(dataUrl.indexOf('base64,') + 7) })
    }),

  read: (take) =>
    new Promise((resolve, reject) => {
      const results: Promise<unknown>[] = []
      chooseFiles(async (chosen) => {
        const result = chosen.then(take)
        results.push(result)
        await result.catch((error) => console.log('Error in readFileElecton:', error))
        // Nobody tells how many files were chosen, but they come at about the same time.
        setTimeout(() => Promise.any(results).then(() => resolve(), reject), 100)
      })
    }),
}

function chooseFiles(take: (chosen: Promise<ChosenFile>) => void) {
  const listen = () =>
    window.desktop!.onReadFileReply(({ name, type = '' }, error, content = '') => {
      listen() // every file has a reply of its own
      take(error ? Promise.reject(new Error(error)) : Promise.resolve({ name, type, content }))
    })
  listen()
  window.desktop!.readFile()
}
