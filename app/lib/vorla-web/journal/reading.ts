/**
 * Safari keeps a page that is left as it stands: what it was reading would never end, and no page could open the
 * database any more. So the reading ends with the page; `again` is called when the child comes back to it.
 */
export function endWithPage(asked: IDBRequest, again?: () => void): void {
  const transaction = asked.transaction!
  const end = () => {
    if (asked.readyState === 'done') return
    if (again) transaction.onabort = again
    transaction.abort()
  }
  window.addEventListener('pagehide', end)
  const forget = () => window.removeEventListener('pagehide', end)
  transaction.addEventListener('complete', forget)
  transaction.addEventListener('abort', forget)
}
