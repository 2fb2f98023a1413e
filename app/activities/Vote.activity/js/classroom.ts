import { shallowReactive } from 'vue'
import { fields, isText } from 'vorla-web/kit/checks'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import { attend } from './pupil'
import { clear, emptyRoom, type ClassSession, type Line, type Message } from './room'
import { teach } from './teacher'

/** One teacher asks, everybody else answers. All that the pages of a class know and tell each other. */
export function openClassroom(now = Date.now) {
  const room = shallowReactive(emptyRoom())
  const line: Line = {
    session: null,
    send: (action, data) => line.session?.send({ content: { action, data } }),
  }
  const { hear: hearPupil, userChanged, takeBack, welcome, ...teacher } = teach(room, line, now)
  const { hear: hearTeacher, teacherCame, leaveItToOthers, ...pupil } = attend(room, line)

  const isOwner = (user: Peer | null = null) => !!user && user.networkId === line.session?.owner

  return {
    room,
    ...teacher,
    ...pupil,

    connect(session: ClassSession) {
      line.session = session
      if (room.teaching) welcome()
    },

    /** This page has come to answer: until the teacher speaks, it waits for her. */
    attend() {
      room.teaching = false
      room.status = 'no-host'
    },

    /** The teacher has come back, and no child is there who could give her things back. */
    beginAnew: () => takeBack(null),

    receive({ user, content }: Message) {
      const { action, data } = fields(content)
      if (!isText(action, 40)) return
      if (room.teaching) return hearPupil(action, data, user)
      if (isOwner(user)) return hearTeacher(action, data)
      if (action !== 'restore-host') return
      if (isOwner(line.session?.me)) takeBack(data)
      else leaveItToOthers()
    },

    userChanged(change: UserChange) {
      if (room.teaching) return userChanged(change)
      // The last child who could have given her things back has gone.
      if (isOwner(line.session?.me)) {
        return line.session!.members((users) => users.length === 1 && takeBack(null))
      }
      if (!isOwner(change.user)) return
      if (change.move === 1) teacherCame(change.user)
      else clear(room, 'no-host')
    },

    /** The network is gone. */
    disconnected() {
      if (!room.teaching) clear(room, 'lost')
    },
  }
}
