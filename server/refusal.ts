// Pages act on the first four codes; the others only tell a developer what went wrong.
const reasons = {
  wrongPassword: { code: 1, status: 401 },
  sessionExpired: { code: 3, status: 401 },
  statisticsOff: { code: 20, status: 403 },
  nameTaken: { code: 22, status: 409 },
  unreadable: { code: 400, status: 400 },
  notYours: { code: 403, status: 403 },
  missing: { code: 404, status: 404 },
  changed: { code: 409, status: 409 },
  tooManyTries: { code: 429, status: 429 },
}

/** Thrown anywhere in the server to answer a request with a failure. */
export class Refusal extends Error {
  readonly code: number
  readonly status: number

  constructor(reason: keyof typeof reasons) {
    super(reason)
    this.code = reasons[reason].code
    this.status = reasons[reason].status
  }
}
