/** What entries are called as files. */
const extensions: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'audio/wav': 'wav',
  'video/webm': 'webm',
  'audio/mp3': 'mp3',
  'audio/mpeg': 'mp3',
  'video/mp4': 'mp4',
  'text/plain': 'txt',
  'application/pdf': 'pdf',
  'application/msword': 'doc',
  'application/vnd.oasis.opendocument.text': 'odt',
  'text/csv': 'csv',
}

export const extensionOf = (mimetype: string): string =>
  Object.hasOwn(extensions, mimetype) ? extensions[mimetype]! : 'bin'

const images = ['image/jpeg', 'image/png']
const audio = ['audio/wav', 'audio/mp3', 'audio/mpeg']
const video = ['video/webm', 'video/mp4']
const csv = [
  'application/vnd.ms-excel',
  'text/csv',
  'text/x-csv',
  'text/tab-separated-values',
  'text/comma-separated-values',
]
const documents = [
  'text/plain',
  'application/pdf',
  'application/msword',
  'application/vnd.oasis.opendocument.text',
]

/** The types of files that can enter the journal. */
export const validTypes = [...images, ...audio, ...video, ...csv, ...documents, 'application/json']

/** Types whose entries hold the text itself, not a data address. */
export const isTextType = (type: string): boolean => ['application/json', 'text/plain', ...csv].includes(type)

/** Which activity opens a file of this type, and as what. */
export function openedBy(type: string): { activity: string; mimetype: string } {
  if (csv.includes(type)) return { activity: 'org.kestwold.ChartActivity', mimetype: 'text/csv' }
  if (documents.includes(type)) return { activity: '', mimetype: type }
  return { activity: 'org.brenmoor.MediaViewerActivity', mimetype: type }
}
