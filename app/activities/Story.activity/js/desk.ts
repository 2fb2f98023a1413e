import type Delta from 'quill-delta'
import { computed, ref, shallowRef } from 'vue'
import { takeIn } from 'vorla-web/richtext/cursors'
import type { Editor } from 'vorla-web/richtext/editor'
import type { SharedText } from 'vorla-web/richtext/sharedtext'
import { gridPicture } from './gridpicture'
import { drawPictures } from './pictures'
import { newStory, pageOnView, withRecording, withText, type Size, type Story } from './story'

export type Place = Partial<Pick<Story, 'grid' | 'active'>>

/** The story in front of the child, and the editor with the text of the page on view. */
export function useDesk() {
  const story = shallowRef<Story | null>(null)
  /** How many pictures are on their way; 0 when they are there. */
  const awaited = ref<Size | 0>(9)
  const page = computed(() => (story.value ? pageOnView(story.value) : 0))
  /** Empty until it is drawn. */
  let gridImage = ''
  let latest = 0
  let editor: Editor
  let onTurn = () => {}
  let onWrite = (_page: number, _change: Delta) => {}

  function useEditor(made: Editor) {
    editor = made
    editor.disable()
    editor.on('text-change', (change, _, source) => {
      if (!story.value) return
      story.value = withText(story.value, page.value, editor.getContents())
      if (source === 'user') onWrite(page.value, change)
    })
  }

  /** A new story takes the place of the old one. Of two that are wanted quickly, the last one comes. */
  async function begin(count: Size, drawn = drawPictures(count)) {
    const turn = ++latest
    awaited.value = count
    editor.disable()
    try {
      const pictures = await drawn
      if (turn === latest) open(newStory(pictures))
    } catch (reason) {
      console.error('There are no pictures:', reason)
      if (turn === latest && story.value) open(story.value)
    }
  }

  function open(next: Story) {
    latest++
    story.value = next
    awaited.value = 0
    gridImage = ''
    void gridPicture(next.pictures).then((picture) => {
      if (story.value?.pictures === next.pictures) gridImage = picture
    })
    editor.enable()
    showText()
  }

  function turnTo(place: Place) {
    if (!story.value) return
    story.value = { ...story.value, ...place }
    showText()
  }

  function showText() {
    editor.setContents(story.value!.texts[page.value]!, 'silent')
    editor.history.clear()
    // On a phone the keyboard would cover the pictures: there it comes when she presses the text.
    if (editor.hasFocus() || matchMedia('(hover: hover)').matches) {
      editor.setSelection(editor.getLength(), 0)
    }
    onTurn()
  }

  return {
    story,
    awaited,
    page,
    useEditor,
    begin,
    open,
    turnTo,
    gridImage: () => gridImage,
    /** Puts in what another child has written. */
    update(changed: number, change: Delta, text: SharedText) {
      if (changed === page.value) takeIn(editor, change, text)
      else story.value = withText(story.value!, changed, story.value!.texts[changed]!.compose(change))
    },
    keepRecording(spoken: number, sound: string) {
      story.value = withRecording(story.value!, spoken, sound)
    },
    /** Tells of each page that comes on view, the present one too, and of what this child writes. */
    follow(turned: typeof onTurn, wrote: typeof onWrite) {
      onTurn = turned
      onWrite = wrote
      if (story.value) turned()
    },
  }
}
