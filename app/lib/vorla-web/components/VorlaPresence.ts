import { computed, defineComponent, onMounted, ref, shallowRef } from 'vue'
import * as activityModule from '../activity/activity'
import { environment } from '../env'
import type { PresencePalette } from '../graphics/presencepalette'
import { announce } from '../kit/people'
import { openToOthers, packed, unpacked } from '../kit/session'
import { fill, pageTexts } from '../l10n'
import type { Peer } from '../peer'
import type { PresenceClient, UserChange } from '../presence'
import { pageOrder, siblings } from './page'

const sentences = {
  UserJoined: 'User {{name}} joined',
  UserLeft: 'User {{name}} left',
}

/** Shares a component page with others, and carries its messages. */
export default defineComponent({
  name: 'VorlaPresence',
  inheritAttrs: false,
  emits: ['data-received', 'user-changed', 'alone'],
  setup(_, { emit }) {
    const presence = shallowRef<PresenceClient | null>(null)
    const bundleId = ref('')
    const isEldest = ref(false)
    /** What the page has said itself. */
    const chosen = ref<boolean | null>(null)
    /** Whether this user gives newcomers what there is: the eldest does, unless the page decides. */
    const isHost = computed({
      get: () => chosen.value ?? isEldest.value,
      set: (host: boolean) => (chosen.value = host),
    })
    const sibling = siblings()

    const isMe = (user: Peer) => user.networkId === presence.value?.getUserInfo()?.networkId
    const isShared = () => Boolean(presence.value?.getSharedInfo())

    function receive(raw: unknown) {
      const message = unpacked(raw)
      if (message?.user?.networkId && !isMe(message.user)) emit('data-received', message)
    }

    function userChanged(change: UserChange) {
      isEldest.value = presence.value!.isEldest()
      if (isMe(change.user)) return
      emit('user-changed', change)
      if (!sibling('VorlaPopup')) return
      const key = change.move === 1 ? 'UserJoined' : 'UserLeft'
      const { name } = change.user
      const text = pageTexts()?.find(key, { name }) ?? fill(sentences[key], { name })
      announce(change, { text, icon: Boolean(sibling('VorlaIcon')) })
    }

    function listen(client: PresenceClient) {
      presence.value = client
      client.onDataReceived(receive)
      client.onSharedActivityUserChanged(userChanged)
    }

    onMounted(async () => {
      await pageOrder.initialized
      const started = environment()
      bundleId.value = started.bundleId ?? ''
      if (started.sharedId) console.log('Shared instance')
      presence.value = activityModule.getPresenceObject((error, client) => {
        if (error) console.log(error)
        listen(client)
        if (started.sharedId && !isShared()) emit('alone')
      })
    })

    return {
      activity: shallowRef(activityModule),
      presence,
      bundleId,
      isHost,
      isConnected: () => !!presence.value?.isConnected(),
      isShared,
      getSharedInfo: () => presence.value?.getSharedInfo() ?? null,
      getUserInfo: () => presence.value?.getUserInfo() ?? null,

      /** Goes to all others; nothing while the activity is private. */
      sendMessage(message: object) {
        if (!isShared()) return
        presence.value!.sendMessage(presence.value!.getSharedInfo()!.id, packed(message))
      },

      /** For the "shared" event of the network button. */
      onShared(_event: Event, palette: PresencePalette) {
        const begin = (client: PresenceClient) => {
          listen(client)
          isEldest.value = true
          chosen.value = null
        }
        openToOthers(bundleId.value, palette, begin, () => emit('alone'))
      },
    }
  },
  render: () => null,
})
