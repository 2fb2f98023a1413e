import type { Bubbles } from '../tours'

export const journalTour: Bubbles = () => [
  { key: 'TutoJournalIntro' },
  { key: 'TutoJournalActivity', element: '#journal-listview .activity-icon', position: 'bottom' },
  { key: 'TutoJournalTitle', element: '#journal-listview .activity-name', position: 'bottom' },
  { key: 'TutoJournalFavorite', element: '#journal-listview .journal-star', position: 'bottom' },
  { key: 'TutoJournalCheck', element: '#journal-listview .journal-checkbox', position: 'bottom' },
  { key: 'TutoJournalTime', element: '#timeitem', position: 'bottom' },
  { key: 'TutoJournalSearch', element: '#searchField', position: 'bottom' },
  { key: 'TutoJournalFavButton', element: '#favoritebutton', position: 'bottom' },
  { key: 'TutoAssignmentFilterButton', element: '#assignmentbutton', position: 'bottom' },
  { key: 'TutoJournalType', element: '#typepalette', position: 'bottom' },
  { key: 'TutoJournalTimeButton', element: '#datepalette', position: 'bottom' },
  { key: 'TutoJournalSortButton', element: '#sortpalette', position: 'bottom' },
  { key: 'TutoJournalFromDeviceButton', element: '#fromdevicebutton', position: 'bottom' },
  { key: 'TutoAssignmentButton', element: '.assgn-icon', position: 'bottom' },
  { key: 'TutoAssignmentInstruction', element: '.assgn-inst', position: 'bottom' },
  { key: 'TutoAssignmentSubmit', element: '.assgn-submit', position: 'bottom' },
  { key: 'TutoJournalLocal', element: '#journallocal', position: 'top' },
  { key: 'TutoJournalCloudOne', element: '#cloudonebutton', position: 'top' },
  { key: 'TutoJournalCloudAll', element: '#cloudallbutton', position: 'top' },
  { key: 'TutoGotoHome', element: '#journal_home_button', position: 'bottom' },
]
