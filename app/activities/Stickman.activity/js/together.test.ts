import { afterEach, expect, it, vi } from 'vitest'
import { posed } from './posing'
import { shareStage } from './together'
import { at } from './skeleton'
import { Stage } from './stage'

const room = vi.hoisted(() => ({ present: [] as string[], sent: [] as string[] }))
vi.mock('vorla-web/env', () => ({ environment: () => ({ user: { name: 'Ada' } }) }))
vi.mock('vorla-web/kit/session', () => ({
  shareSession: ({ onShared }: { onShared(host: boolean): void }) => {
    setTimeout(() => onShared(true))
    return {
      shared: true,
      host: true,
      present: room.present,
      me: { networkId: 'Ada' },
      send: ({ action }: { action: string }) => room.sent.push(action),
      welcome() {},
    }
  },
}))

afterEach(() => void vi.useRealTimers())

it.each([2, 25])(
  'each page hears of at most a hundred movements a second when %i children pose',
  (children) => {
    vi.useFakeTimers()
    room.present = Array.from({ length: children }, (_, index) => `Child ${index}`)
    room.sent = []
    const stage = new Stage()
    shareStage(stage, null!, { onScene() {}, onAlone() {} })
    stage.stand({ x: 0, y: 0 })
    vi.runAllTimers()

    const [{ id, frames }] = stage.scene.stickmen as [(typeof stage.scene.stickmen)[0]]
    const hips = frames[0]![at.hips]!
    for (let moved = 0; moved < 200; moved++) {
      vi.advanceTimersByTime(10)
      const pose = posed(frames[0]!, 'hips', hips, { ...hips, x: moved })
      const stickmen = stage.scene.stickmen.map((one) => ({ ...one, frames: [pose] }))
      stage.change({ ...stage.scene, stickmen }, { id, jointIndex: at.hips, movementType: 'drag_whole' })
    }
    stage.change(stage.scene)
    const movements = room.sent.filter((action) => action === 'stickman_movement').length
    expect(movements).toBeGreaterThan(4)
    expect((children * movements) / 2).toBeLessThanOrEqual(100)
    expect(room.sent.at(-1)).toBe('stickman_final_position')
  },
)
