import { createApp } from 'vue'
import { dialog } from 'vorla-web/dialog'

/** Lets the author crop, turn and flip a picture; null when it stays as it was. */
export async function editPicture(picture: string): Promise<string | null> {
  const { default: PictureEditor } = await import('./PictureEditor.vue')
  return new Promise((resolve) => {
    const content = document.createElement('div')
    content.className = 'picture-editor'
    const editor = createApp(PictureEditor, { picture, onClose: (edited?: string) => box.close(edited) })
    const box = dialog({
      content,
      width: '80vw',
      height: '85vh',
      background: '#e5e5e5',
      closeButton: false,
      onClosed(edited) {
        editor.unmount()
        resolve(typeof edited === 'string' ? edited : null)
      },
    })
    editor.mount(content)
  })
}
