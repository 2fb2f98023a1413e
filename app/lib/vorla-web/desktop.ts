/** Stands in the user agent of the program's own window, so that pages know that they run there. */
export const desktopMarker = 'TembrolinDesktop'

export interface SaveRequest {
  filename: string
  mimetype: string
  extension: string
  /** Written there without a dialog. */
  directory?: string
  text?: string
  /** Used when there is no text; a string is taken as base64. */
  binary?: Uint8Array | string
}

/**
 * What the program's window offers to the application's own pages. A reply callback belongs to one
 * request: register it just before the request. Several files may answer one `readFile`; to hear
 * the next, register again inside the callback. A dialog closed without a choice answers nothing.
 */
export interface DesktopBridge {
  saveFile(request: SaveRequest): void
  onSaveFileReply(callback: (reply: { err?: string; filename: string }) => void): void
  readFile(): void
  onReadFileReply(
    callback: (file: { name: string; type?: string }, error: string | null, text?: string) => void,
  ): void
  chooseDirectory(): void
  onChooseDirectoryReply(callback: (directory: string) => void): void
  createTempfile(request: { text: string }): void
  onCreateTempfileReply(callback: (path: string) => void): void
  /** Hears when the next request is over, whether it was answered or not. */
  onRequestEnd(callback: () => void): void
  /** Closes the program: a page can't close a window whose history holds other pages. */
  quit(): void
}

declare global {
  interface Window {
    desktop?: DesktopBridge
  }
}
