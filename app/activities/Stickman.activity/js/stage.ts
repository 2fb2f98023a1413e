import type { Pair } from 'vorla-web/colors'
import { environment } from 'vorla-web/env'
import { cleanPair } from 'vorla-web/peer'
import { createStickmanJoints, enforceJointDistances } from './figure'
import { isOwnedBy } from './ids'
import type { Movement } from './posing'
import { emptyScene, stickmanIn, withStickmen, type Scene, type Stickman } from './scene'
import type { Point } from './skeleton'

/** Called after each change; `movement` while the child is holding a figure. */
type Follower = (scene: Scene, before: Scene, movement: Movement | null) => void

/** What stands on the canvas now. Whatever shows it, keeps it or tells it to others follows its changes. */
export class Stage {
  scene: Scene = emptyScene
  /** Counts the figures of a child without a name. */
  nextStickmanId = 0
  /** In a shared activity, the network id of this child: she poses only her own figures. */
  networkId: () => string | null = () => null
  private readonly followers: Follower[] = []

  follow(follower: Follower): void {
    this.followers.push(follower)
  }

  change(scene: Scene, movement: Movement | null = null): void {
    const before = this.scene
    this.scene = scene
    for (const follower of this.followers) follower(scene, before, movement)
  }

  isMine({ id }: Stickman): boolean {
    const me = this.networkId()
    return me === null || isOwnedBy(id, me)
  }

  /** The figure whose frames are on view: the selected one, or else the child's first. */
  get shown(): Stickman | undefined {
    const { stickmen, selected } = this.scene
    const shown = stickmanIn(this.scene, selected) ?? stickmen.find((one) => this.isMine(one))
    return shown && this.isMine(shown) ? shown : undefined
  }

  get color(): Pair {
    return cleanPair(environment().user?.colorvalue)
  }

  /** Whose figures these are: without a server, the child's name has to do. */
  get owner(): string | null {
    const { user } = environment()
    return this.networkId() ?? (user ? user.networkId || user.name || 'user' : null)
  }

  newId(more = ''): string {
    return this.owner === null ? String(this.nextStickmanId++) : `${this.owner}_${Date.now()}${more}`
  }

  /** A new figure, ready to be posed. */
  stand({ x, y }: Point): void {
    const pose = enforceJointDistances(createStickmanJoints(x, y))
    this.add([{ id: this.newId(), frames: [pose], current: 0, color: this.color }])
  }

  /** The last one is the one to go on with. */
  add(stickmen: readonly Stickman[], selected = stickmen.at(-1)?.id): void {
    const scene = withStickmen(this.scene, stickmen)
    this.change({ ...scene, selected: selected ?? scene.selected })
  }
}
