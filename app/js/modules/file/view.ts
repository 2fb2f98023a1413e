import { constant, getClientPlatform } from '../../platform'
import { toBlob } from './base64'

/** The document page of phones looks here for the entry to show. */
export const shownEntryKey = 'vorla_inappbrowser_objectId'

/**
 * Only PDF: other types could run scripts with the rights of this page, next to the child's session.
 */
export const documentAddress = (text: string): string => URL.createObjectURL(toBlob(text, 'application/pdf'))

export function openAsDocument(mimetype: string | undefined, text: string, objectId: string): void {
  if (mimetype !== 'application/pdf') return
  if (getClientPlatform() === constant.mobileType && constant.platform.ios) {
    localStorage.setItem(shownEntryKey, objectId)
    window.open('inapp.html')
  } else window.open(documentAddress(text), '_blank', 'popup')
}
