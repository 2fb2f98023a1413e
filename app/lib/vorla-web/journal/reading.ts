/**
 * Safari keeps a page that is left as it stands: what it was reading would never end, and no page could open the
 * database any more. So the reading ends with the page; `again` is called when the child comes back to it.
 */
export function endWithPage(asked: IDBRequest, again?: () => void): void {
  const transaction = asked.transaction!
  // Also when it has its answer: until the transaction is complete, it lets nobody write.
  const end = () => {
    if (again) transaction.onabort = again
    try {
      transaction.abort()
    } catch {
      // It is ending already.
    }
  }
  window.addEventListener('pagehide', end)
  const forget = () => window.removeEventListener('pagehide', end)
  transaction.addEventListener('complete', forget)
  transaction.addEventListener('abort', forget)
}
