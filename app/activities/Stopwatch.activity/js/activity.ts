/*
 * Runs the page with the list of stopwatches. `rows` is the state that everything shares: `add`
 * and `remove` change it together with the page, while saving and exporting read the watches out
 * of it. The start page either restores a saved list or asks for a fresh one, and both ways lead
 * through `add`.
 */
import { exportToJournal } from 'vorla-web/kit/journal'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'
import { marksTable } from './markstable'
import { Row } from './row'
import { fromSaved, toSaved, type SavedList } from './savedlist'
import { newStopwatch, type Stopwatch } from './stopwatch'

const l10n = createL10n()
const list = document.getElementById('stopwatch-list')!
const addButton = document.getElementById('add-stopwatch')!
/**
 * In the order on the page, which also gives the keys of the saved list and the counter numbers in
 * the table.
 */
let rows: Row[] = []

/**
 * Collected anew on each call, because a row replaces its watch with every change.
 */
const watches = () => rows.map(({ watch }) => watch)

function add(watch: Stopwatch) {
  const row = new Row(watch, remove)
  rows.push(row)
  list.append(row.element)
  return row
}

function remove(row: Row) {
  rows = rows.filter((other) => other !== row)
  row.element.remove()
}

await startPage<SavedList>({
  l10n,
  // `fromSaved` builds the whole list before the first `add`, so a list that makes it throw leaves
  // no rows behind.
  restore: (saved) => fromSaved(saved).forEach(add),
  fresh(why) {
    if (why !== 'empty') Array.from({ length: 5 }, newStopwatch).forEach(add)
  },
  // The same clock as in the rows, so a running watch is saved with the time it has reached.
  save: () => toSaved(watches(), performance.now()),
  tour,
})

fullScreen()
addButton.addEventListener('click', () => {
  add(newStopwatch())
  addButton.scrollIntoView({ behavior: 'smooth', block: 'nearest' })
})
document.getElementById('export-csv-button')!.addEventListener('click', () =>
  exportToJournal({
    text: marksTable(watches()),
    mimetype: 'text/csv',
    title: 'Stopwatch export.csv',
    activity: 'org.kestwold.ChartActivity',
    done: l10n.get('exportAsCSV'),
  }),
)

function tour(): TourStep[] {
  const { offsetTop, offsetHeight, parentElement: area } = addButton
  // With the button at 500, 50 high, in an area of 560, 600 is more than 560: too little room is
  // left below, and the hint goes on top.
  const low = offsetTop + 2 * offsetHeight > area!.clientHeight
  return [
    { key: 'TutoExplain' },
    { element: '.start-stop-button', position: 'bottom', key: 'TutoStartStop' },
    { element: '.reset-button', position: 'bottom', key: 'TutoReset' },
    { element: '.mark-button', position: 'bottom', key: 'TutoMark' },
    { element: '.counter', position: 'right', key: 'TutoCounter' },
    { element: '#add-stopwatch', position: low ? 'top' : 'right', key: 'TutoAdd' },
    { element: '.remove', position: 'left', key: 'TutoRemove' },
    { element: '#export-csv-button', position: 'bottom', key: ['exportAsCSV', 'TutoCsvButton'] },
  ]
}
