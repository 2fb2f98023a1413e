import { expect, test } from 'vitest'
import { openAssignments } from './assignments'

test('an assignment is open until it is handed in or its day is over', () => {
  const entries = [
    { assignmentId: '1', isSubmitted: true, dueDate: 200 },
    { assignmentId: '2', isSubmitted: false, dueDate: 50 },
    { assignmentId: '3', isSubmitted: false, dueDate: 200 },
    { assignmentId: '4', dueDate: 200 },
    { title: 'My own work' },
  ].map((metadata, index) => ({ objectId: `${index}`, metadata }))
  expect(openAssignments(entries, 100).map(({ metadata }) => metadata.assignmentId)).toEqual(['3'])
})
