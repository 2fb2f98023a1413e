import type { DatastoreObject } from '../datastore'
import type { Metadata } from '../journal/types'
import { say } from '../texts'
import { Palette } from './palette'

/** The palette of the activity button: the title and the description of the journal entry. */
export class ActivityPalette extends Palette {
  private readonly titleField = document.createElement('input')
  private readonly descriptionField = document.createElement('textarea')

  constructor(
    button: HTMLElement,
    private readonly entry: DatastoreObject,
  ) {
    super(button)
    const root = this.getPalette()
    root.id = 'activity-palette'
    document.querySelector('.palette')!.before(root) // page code counts the palettes from here

    this.titleField.type = 'text'
    this.titleField.id = 'title'
    this.titleField.autocomplete = 'off'
    this.titleField.ariaLabel = say('title')

    // The first letter takes the place of the activity's name, but never of her own title.
    this.titleField.addEventListener('focus', () => {
      if (this.entry.newMetadata.title_set_by_user !== '1') this.titleField.select()
    })

    const label = document.createElement('label')
    label.className = 'palette-row'
    label.htmlFor = 'description'
    label.textContent = say('description')
    this.descriptionField.id = 'description'
    this.descriptionField.rows = 8

    this.setContent([this.titleField, label, this.descriptionField])
    this.keep(this.titleField, (title) => ({ title, title_set_by_user: '1' }))
    this.keep(this.descriptionField, (description) => ({ description }))
  }

  setTitleDescription({ title, description }: Metadata): void {
    show(this.titleField, title)
    show(this.descriptionField, description)
  }

  /** Code that writes into a field, focuses and blurs it counts as typing. */
  private keep(field: HTMLInputElement | HTMLTextAreaElement, metadata: (text: string) => Metadata) {
    field.dataset.stored = ''
    field.addEventListener('blur', () => {
      if (field.value === field.dataset.stored) return
      field.dataset.stored = field.value
      this.entry.setMetadata(metadata(field.value))
      this.entry.save()
    })
  }
}

function show(field: HTMLInputElement | HTMLTextAreaElement, text = '') {
  const typing = document.activeElement === field && field.value !== field.dataset.stored
  if (typing) return
  field.value = field.dataset.stored = text
}
