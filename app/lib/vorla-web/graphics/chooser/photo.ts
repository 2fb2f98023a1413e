import { environment } from '../../env'
import { beforeThePhoto, photoOf, switchOff } from '../../kit/camera'
import { newEntry } from '../../kit/journal'
import { byId, opening, type Feature } from './parts'
import { text } from './texts'

let stopCamera = () => {}

/** A photo that the camera takes by itself. */
export const featurePhoto: Feature = {
  id: 'photo-button',
  title: '$titlePhoto',
  icon: 'lib/vorla-web/graphics/icons/actions/photo.svg',
  beforeActivate: () => void takePhoto(),
  beforeUnactivate: () => stopCamera(),
  onFavorite() {},
  onScroll() {},
  onSearch() {},
  onCancelSearch() {},
}

async function takePhoto() {
  const here = opening()
  let wanted = true
  let camera: MediaStream | null = null
  let timer = 0
  const view = document.createElement('video')
  view.className = 'chooser-camera photo-view'
  view.muted = view.playsInline = true
  byId('journal-empty').hidden = true
  byId('journal-container').replaceChildren(view)
  stopCamera = () => {
    wanted = false
    clearTimeout(timer)
    switchOff(camera)
    view.remove()
  }

  try {
    const started = await navigator.mediaDevices.getUserMedia({ video: true })
    camera = started
    if (!wanted) return stopCamera()
    view.srcObject = started
    await view.play()
    view.classList.add('counting')
  } catch (error) {
    if (!wanted) return
    console.log('There is no camera:', error)
    return here?.finish(null)
  }
  timer = window.setTimeout(async () => {
    const picture = photoOf(view)
    stopCamera()
    const title = text('photoName', { name: environment().user?.name ?? '' })
    here?.finish(await newEntry(picture, 'image/jpeg', title))
  }, beforeThePhoto)
}
