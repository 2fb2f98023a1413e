import { constant, getClientPlatform } from '../../platform'
import { desktopFiles } from './desktop'
import { webFiles } from './web'

/** A file that the child has chosen. */
export interface ChosenFile {
  name: string
  type: string
  /** Its text, or a data address for what isn't text. */
  content: string
}

export interface FileToSave {
  filename: string
  mimetype: string
  extension: string
  /** Only the program can write into a given directory. */
  directory?: string
  text?: string
  /** Instead of a text. */
  dataUrl?: string
}

/** How the page gets at the files of this device. */
export interface Files {
  /** Gives the name that the child chose; null when she closed the dialog without a choice. */
  save(file: FileToSave): Promise<string | null>
  /** Lets the child choose, and hands over each file; one that fails doesn't stop the others. */
  read(take: (file: ChosenFile) => Promise<void>): Promise<void>
}

export const filesOf = (): Files =>
  getClientPlatform() === constant.desktopAppType ? desktopFiles : webFiles
