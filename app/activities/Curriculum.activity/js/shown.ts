import { computed, shallowRef } from 'vue'
import { getDatastoreObject } from 'vorla-web/activity/activity'
import { defaultPair } from 'vorla-web/colors'
import { text } from 'vorla-web/components/text'
import { environment } from 'vorla-web/env'
import { notice, offerBack } from 'vorla-web/notice'
import { score, type Curriculum } from './curriculum'
import { newlyWon, rewarded, type Reward } from './rewards'
import { shareCurriculum, type Part } from './sharing'
import { trophy } from './trophies'

/** The curriculum on the page, and what follows from each change: trophies, and word to the others. */
export function useCurriculum() {
  const { name = '', colorvalue = defaultPair } = environment().user ?? {}
  const curriculum = shallowRef<Curriculum | null>(null)
  /** Whose it is: medals and trophies have her colours. */
  const owner = shallowRef({ name, colorvalue })
  let tellOthers: (...changed: Part[]) => void = () => {}
  let endOffer = () => {}

  function change(next: Curriculum, ...changed: Part[]) {
    const before = curriculum.value
    const after = rewarded(next, Date.now())
    curriculum.value = after
    getDatastoreObject().setMetadata({ score: score(after) })
    tellOthers(...changed)
    endOffer()
    if (before) for (const reward of newlyWon(before, after)) void praise(reward)
  }

  async function praise({ title }: Reward) {
    const words = document.createElement('span')
    words.className = 'praise'
    const small = document.createElement('small')
    small.textContent = text('AchievementAcquired')
    words.append(small, text(title))
    notice(words, { icon: await trophy(owner.value.colorvalue) })
  }

  /** A change that takes something away. It happens at once, and a slip of the finger can be taken back. */
  function remove(next: Curriculum) {
    const before = curriculum.value!
    change(next)
    endOffer = offerBack(() => change(before))
  }

  function share(o: { onReceived(curriculum: Curriculum): void; onAlone(): void }) {
    tellOthers = shareCurriculum({
      curriculum: () => curriculum.value,
      onReceived(received, sender) {
        if (sender) owner.value = sender
        o.onReceived(received)
        change(received)
      },
      onAlone: o.onAlone,
    })
  }

  return {
    curriculum,
    owner,
    colors: computed(() => owner.value.colorvalue),
    change,
    remove,
    share,
    tellOthers: (...changed: Part[]) => tellOthers(...changed),
  }
}
