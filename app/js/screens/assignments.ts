import type { Listed } from '../modules/journal'

/** The assignments that can still be handed in. */
export const openAssignments = (entries: Listed[], now: number): Listed[] =>
  entries.filter(
    ({ metadata: { assignmentId, isSubmitted, dueDate } }) =>
      assignmentId && isSubmitted === false && Number(dueDate) > now,
  )
