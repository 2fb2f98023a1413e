import { compressToUTF16 } from 'lz-string'
import { getDatastoreObject } from 'vorla-web/activity/activity'
import { create, DatastoreObject } from 'vorla-web/datastore'
import type { SavedChart } from './saved'

/** Keeps the chart that a child makes of a CSV file in an entry of its own, and the file under its title. */
export function chartBesideFile(fileTitle: string) {
  let entry: DatastoreObject | null = null

  return {
    async keep(chart: SavedChart): Promise<undefined> {
      const file = getDatastoreObject()
      file.setMetadata({ title: fileTitle })
      file.save()

      const text = compressToUTF16(JSON.stringify(chart))
      const title = chart.title && chart.title !== 'undefined' ? chart.title : 'Chart Data.csv'
      if (entry) {
        entry.setMetadata({ title })
        entry.setDataAsText(text)
        entry.save()
        return
      }
      const now = Date.now() + 1000 // the chart stands above its file
      const stamps = { timestamp: now, creation_time: now, file_size: 0 }
      await new Promise<void>((resolve) =>
        create(
          { title, activity: 'org.kestwold.ChartActivity', ...stamps },
          (error, id) => {
            if (!error) entry = new DatastoreObject(id)
            resolve()
          },
          text,
        ),
      )
    },
  }
}
