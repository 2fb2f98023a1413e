import type { Session } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { noCounts, type Answer, type Counts, type EndedPoll, type Poll } from './poll'

/** "no-host": this child waits for the teacher herself; "lost": no message can reach her page any more. */
export type Status = '' | 'running' | 'finished' | 'no-host' | 'lost'

export interface Pupil extends Peer {
  readonly handRaised: boolean
  /** Null as long as she hasn't answered. */
  readonly answer: Answer | null
}

/** What a page knows of the class. */
export interface Classroom {
  /** Whether this page is the teacher's: the one who has opened it to the others. */
  teaching: boolean
  polls: readonly Poll[]
  history: readonly EndedPoll[]
  /** Children who have answered see the results grow. */
  realTimeResults: boolean
  /** A poll ends by itself when everybody has answered. */
  autoStop: boolean

  activePoll: Poll | null
  status: Status
  counts: Counts
  /** Only the teacher's page knows them; those who answered and left stay until the poll is over. */
  pupils: ReadonlyMap<string, Pupil>

  /** What this child has done. */
  answer: Answer | null
  handRaised: boolean
}

export const emptyRoom = (): Classroom => ({
  teaching: true,
  polls: [],
  history: [],
  realTimeResults: false,
  autoStop: false,
  activePoll: null,
  status: '',
  counts: noCounts,
  pupils: new Map(),
  answer: null,
  handRaised: false,
})

/** No question is on, and this page has answered none. */
export function clear(room: Classroom, status: Status): void {
  Object.assign(room, { activePoll: null, status, answer: null, handRaised: false })
}

export interface Message {
  user: Peer
  content: unknown
}

export type ClassSession = Pick<Session<Message>, 'me' | 'owner' | 'present' | 'send' | 'members'>

/** The way to the others; while the page is private, nobody hears anything. */
export interface Line {
  session: ClassSession | null
  send(action: string, data?: object): void
}
