import { fields } from 'vorla-web/kit/checks'
import { loadJson } from 'vorla-web/kit/files'
import { unpack } from 'vorla-web/kit/packing'
import type { Template } from './curriculum'
import { readTemplate } from './reading'

const folder = 'defaultTemplates'

type Translate = (key: string) => string

/** The templates that come with the activity, one after the other. */
export async function* builtInTemplates(translate: Translate): AsyncGenerator<Template> {
  for (const name of await loadJson<string[]>(`${folder}/templates.json`)) {
    const template = fromFile(await loadJson(`${folder}/${name}`), translate)
    if (template) yield template
  }
}

/** What a colleague has exported from her journal and put on the web; null when it is something else. */
export const templateAt = async (address: string): Promise<Template | null> =>
  fromJournalFile(await loadJson(address))

export const kindergarten = async (translate: Translate): Promise<Template | null> =>
  fromFile(await loadJson(`${folder}/Kindergarten.json`), translate)

const fromFile = (file: unknown, translate: Translate): Template | null =>
  fields(file)['metadata'] ? fromJournalFile(file) : translated(readTemplate(file), translate)

function fromJournalFile(file: unknown): Template | null {
  const { metadata, text } = fields(file)
  if (typeof text !== 'string') return null
  const { title } = fields(metadata)
  return readTemplate({ ...fields(contentOf(text)), templateTitle: title })
}

function contentOf(packed: string): unknown {
  try {
    return JSON.parse(unpack(packed))
  } catch {
    return null
  }
}

/** Its titles are keys of our texts. What a teacher writes herself never is. */
function translated(template: Template | null, translate: Translate): Template | null {
  return (
    template && {
      ...template,
      templateTitle: translate(template.templateTitle),
      categories: template.categories.map((category) => ({
        ...category,
        title: translate(category.title),
        skills: category.skills.map((skill) => ({ ...skill, title: translate(skill.title) })),
      })),
    }
  )
}
