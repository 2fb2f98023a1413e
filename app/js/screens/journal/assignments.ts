import type { Listed } from '../../modules/journal'

/** The assignments that can still be handed in. */
export const openAssignments = (entries: Listed[], now: number): Listed[] =>
  entries.filter(
    ({ metadata: { assignmentId, isSubmitted, dueDate } }) =>
      assignmentId && isSubmitted === false && Number(dueDate) > now,
  )

/** "late" can still be handed in, "over" can't. */
export function assignmentState({ metadata }: Listed, now: number): 'handedIn' | 'open' | 'late' | 'over' {
  if (metadata.isSubmitted) return 'handedIn'
  if (Number(metadata.dueDate) > now) return 'open'
  return metadata.lateTurnIn ? 'late' : 'over'
}
