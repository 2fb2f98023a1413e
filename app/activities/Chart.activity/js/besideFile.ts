import { getDatastoreObject } from 'vorla-web/activity/activity'
import { create, DatastoreObject } from 'vorla-web/datastore'
import { chartActivity, titleOr } from './exports'

/** Keeps the chart that a child makes of a CSV file in an entry of its own, and the file under its title. */
export function chartBesideFile(fileTitle: string) {
  let made: Promise<string | undefined> | null = null

  return async (chartTitle: string, text: string): Promise<undefined> => {
    const file = getDatastoreObject()
    file.setMetadata({ title: fileTitle })
    file.save()

    const title = titleOr(chartTitle, 'Chart Data.csv')
    const id = await made
    if (id) {
      const entry = new DatastoreObject(id)
      entry.setMetadata({ title })
      entry.setDataAsText(text)
      entry.save()
    } else await (made = newEntry(title, text))
  }
}

function newEntry(title: string, text: string): Promise<string | undefined> {
  const now = Date.now() + 1000 // the chart stands above its file
  const metadata = { title, activity: chartActivity, timestamp: now, creation_time: now, file_size: 0 }
  return new Promise((resolve) =>
    create(metadata, (error, id) => resolve(error === null ? id : undefined), text),
  )
}
