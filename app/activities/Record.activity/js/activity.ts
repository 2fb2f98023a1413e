import { environment } from 'vorla-web/env'
import { startPage } from 'vorla-web/kit/start'
import { notice } from 'vorla-web/notice'
import { recordAudio, recordVideo, takePicture } from './capture'
import { store, keep, reopen, titleOf } from './collection'
import { showAll, show } from './strip'
import { l10n } from './texts'

await startPage<unknown>({
  l10n,
  restore(saved) {
    void reopen(saved).then(showAll)
  },
  tour: [
    { key: 'TutoExplain' },
    { element: '#photo-button', position: 'bottom', key: 'TutoPhoto' },
    { element: '#video-button', position: 'bottom', key: 'TutoVideo' },
    { element: '#audio-button', position: 'bottom', key: 'TutoAudio' },
  ],
})

connect('photo-button', takePicture, 'NoCamera')
connect('first-photo', takePicture, 'NoCamera')
connect('video-button', recordVideo, 'NoCamera')
connect('audio-button', recordAudio, 'NoMicrophone')

function connect(id: string, capture: () => Promise<string | null>, missing: string) {
  document.getElementById(id)!.addEventListener('click', async () => {
    try {
      const dataUrl = await capture()
      if (dataUrl) await addRecord(dataUrl)
    } catch (error) {
      console.log('Nothing was recorded:', error)
      notice(l10n.get(missing))
    }
  })
}

async function addRecord(dataUrl: string) {
  const media = await store(dataUrl, titleOf(dataUrl, l10n.get, environment().user?.name ?? ''))
  if (!media) return tellNoSpace()
  keep(media.objectId)
  show(media, true)
}

function tellNoSpace() {
  const alert = document.createElement('div')
  alert.className = 'no-space'
  alert.role = 'alert'
  alert.textContent = l10n.get('NoMoreSpace')
  document.body.append(alert)
  setTimeout(() => alert.remove(), 3000)
}
