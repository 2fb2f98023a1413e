import { randomUUID } from 'node:crypto'
import type { Accounts } from './accounts'
import type { Journals } from './journals'

export interface Assignment {
  title: string
  /** The bundle id of the activity that opens it. */
  activity: string
  /** What the children find when they open it; without it, the activity starts afresh. */
  text?: unknown
  instructions?: string
  dueDate: number
  /** Whether it can still be handed in after the due date. */
  lateTurnIn?: boolean
}

/** Lays a copy into the private journal of every child who has an account now. Returns the assignment's id. */
export function handOut(accounts: Accounts, journals: Journals, assignment: Assignment): string {
  const { title, activity, text = null, instructions, dueDate, lateTurnIn = false } = assignment
  const assignmentId = randomUUID()
  const now = Date.now()
  for (const child of accounts.everyone()) {
    const metadata = {
      title,
      title_set_by_user: '1',
      activity,
      activity_id: randomUUID(),
      creation_time: now,
      timestamp: now,
      file_size: 0,
      textsize: text === null ? 0 : (typeof text === 'string' ? text : JSON.stringify(text)).length,
      buddy_name: child.name,
      buddy_color: child.color,
      assignmentId,
      dueDate,
      lateTurnIn,
      isSubmitted: false,
      ...(instructions && { instructions }),
    }
    journals.write(child._id, child.private_journal, { metadata, text })
  }
  return assignmentId
}
