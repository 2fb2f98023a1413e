import { existsSync, readFileSync, readdirSync } from 'node:fs'
import { basename, join } from 'node:path'

/** One line of `activities.json`, the list that the host starts activities from. */
export interface ListedActivity {
  id: string
  name: string
  version: string
  directory: string
  icon: string
  favorite: boolean
}

/** The folders of all activities below `app`, relative to it; the templates only when asked for. */
export function activityFolders(app: string, templates: boolean): string[] {
  const below = (folder: string, wanted: (name: string) => boolean) =>
    readdirSync(join(app, folder))
      .filter((name) => wanted(name) && existsSync(join(app, folder, name, 'activity.json')))
      .sort()
      .map((name) => `${folder}/${name}`)
  return [
    ...below('activities', (name) => name.endsWith('.activity')),
    ...(templates && existsSync(join(app, 'activities/ActivityTemplate'))
      ? below('activities/ActivityTemplate', () => true)
      : []),
  ]
}

export function activityList(app: string, templates: boolean): ListedActivity[] {
  return activityFolders(app, templates).map((directory) => ({
    ...readJson(join(app, directory, 'activity.json')),
    directory,
    icon: 'activity/activity-icon.svg',
  }))
}

/**
 * A host table with the sentence that each activity says about itself in the tour of the list.
 * The sentences stand in the activities' own folders, in `activity/about.json`, a text a language.
 */
export function hostTexts(app: string, language: string, templates: boolean): Record<string, string> {
  const table: Record<string, string> = readJson(join(app, `locales/${language}.json`))
  for (const folder of activityFolders(app, templates)) {
    const about = join(app, folder, 'activity/about.json')
    if (!existsSync(about)) continue
    const texts: Record<string, string> = readJson(about)
    table[`TutoActivity${basename(folder).split('.')[0]}activity`] = texts[language] ?? texts['en']!
  }
  return table
}

function readJson(path: string) {
  return JSON.parse(readFileSync(path, 'utf8'))
}
