import { toBlob } from 'vorla-web/kit/base64'
import { constant, getClientPlatform } from '../../platform'
import { getUser } from '../user/record'

/** The document page of phones looks here for the entry to show. */
export const shownEntryKey = 'vorla_inappbrowser_objectId'

/**
 * Only PDF: other types could run scripts with the rights of this page, next to the child's session.
 */
export const documentAddress = (text: string): string => URL.createObjectURL(toBlob(text, 'application/pdf'))

/** In the window `shown`, if that is open already. */
export function openAsDocument(
  mimetype: string | undefined,
  text: string,
  objectId: string,
  shown: Window | null = null,
): void {
  if (mimetype !== 'application/pdf') return
  if (getClientPlatform() === constant.mobileType && constant.platform.ios) {
    localStorage.setItem(shownEntryKey, objectId)
    window.open('inapp.html')
    return
  }
  const address = documentAddress(text)
  if (shown) shown.location.replace(address)
  else shown = window.open(address, '_blank', 'popup')
  // When she has logged off, the next child must not read it. Only this page can still close it.
  window.addEventListener('pagehide', () => getUser() || shown?.close())
}
