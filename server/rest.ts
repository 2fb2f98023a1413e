import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { FastifyInstance, FastifyRequest } from 'fastify'
import type { Accounts } from './accounts'
import { troubleOf, type Store } from './database'
import { isId, journalEntry, parse, unwrap } from './incoming'
import type { Journals, Question } from './journals'
import { Refusal } from './refusal'
import { keepStatistics } from './statistics'

/** What a server tells anybody about itself. */
export interface ServerInformation {
  name: string
  description: string
  options: {
    statistics: boolean
    'min-password-size': number
    'consent-need': boolean
    'policy-url': string
  }
  presence: number
}

interface Rest {
  store: Store
  accounts: Accounts
  journals: Journals
  pages: string
  information: () => ServerInformation
}

// An entry of 50 MB: its text is escaped twice on the way, and a compressed letter takes three bytes.
const entryLimit = 256 * 1024 * 1024

type ById = { Params: { id: string }; Querystring: Question }

/** What the pages of the platform ask a server for. */
export function addRest(app: FastifyInstance, { store, accounts, journals, pages, information }: Rest): void {
  app.removeAllContentTypeParsers()
  app.addContentTypeParser(
    '*',
    { parseAs: 'string' },
    async (_request: FastifyRequest, body: string | Buffer) =>
      body.length ? parse(String(body)) : undefined,
  )
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    async (_request: FastifyRequest, body: string | Buffer) =>
      Object.fromEntries(new URLSearchParams(String(body))),
  )

  app.get('/api/', information)
  app.post('/auth/signup/', async ({ body }) => {
    await accounts.signUp(unwrap(body, 'user'))
    return {}
  })
  app.post('/auth/login/', ({ body, ip }) => accounts.logIn(unwrap(body, 'user'), ip))

  app.register(
    async (api) => {
      // Before the body is read: a stranger can't make the server take a large one.
      api.decorateRequest('user', '')
      api.addHook('onRequest', async (request) => {
        request.user = accounts.authenticate(request.headers['x-key'], request.headers['x-access-token'])
      })

      api.get<ById>('/users/:id', async ({ user, params }) => accounts.user(own(user, params.id)))
      api.put<ById>('/users/:id', ({ user, params, body, headers }) =>
        accounts.change(own(user, params.id), unwrap(body, 'user'), String(headers['x-access-token'])),
      )
      api.delete<ById>('/users/:id', async ({ user, params }) => {
        accounts.remove(own(user, params.id))
        return {}
      })

      api.get('/activities/', (_request, reply) => {
        reply.type('application/json')
        return readFile(join(pages, 'activities.json'), 'utf8').catch(() => '[]')
      })

      api.get<ById>('/journal/:id', async ({ user, params, query }, reply) => {
        reply.type('application/json')
        return query.oid === undefined
          ? journals.list(user, params.id, query)
          : journals.read(user, params.id, objectId(query))
      })
      api.put<ById>('/journal/:id', { bodyLimit: entryLimit }, async ({ user, params, query, body }) => {
        const entry = { ...journalEntry(unwrap(body, 'journal')), objectId: objectId(query) }
        return { objectId: journals.write(user, params.id, entry, query.known) }
      })
      api.post<ById>('/journal/:id', { bodyLimit: entryLimit }, async ({ user, params, body }) => ({
        objectId: journals.write(user, params.id, journalEntry(unwrap(body, 'journal'))),
      }))
      api.delete<ById>('/journal/:id', async ({ user, params, query }) => {
        journals.remove(user, params.id, objectId(query))
        return {}
      })

      api.post('/stats/', async ({ user, body }) => {
        if (!information().options.statistics || !accounts.user(user).options.stats)
          throw new Refusal('statisticsOff')
        keepStatistics(store, user, unwrap(body, 'stats'))
        return {}
      })
      api.put<ById>('/assignments/deliveries/submit/:id', async ({ user, params, query }) => {
        journals.handIn(user, accounts.user(user).private_journal, params.id, objectId(query))
        return {}
      })
    },
    { prefix: '/api/v1' },
  )

  app.setNotFoundHandler((_request, reply) => reply.status(404).send({ code: 404 }))
  app.setErrorHandler((error: Error & { statusCode?: number }, _request, reply) => {
    const { code, status } = error instanceof Refusal ? error : failure(error)
    if (status === 500) report(error)
    return reply.status(status).send({ code })
  })
}

const minute = 60_000
let lastTrouble = -minute

/** A class saves many times a minute: what a teacher can mend is said once in each. */
function report(error: Error) {
  const trouble = troubleOf(error)
  if (!trouble) return console.error(error)
  if (performance.now() < lastTrouble + minute) return
  lastTrouble = performance.now()
  console.error(`Nothing can be saved: ${trouble}`)
}

function failure(error: Error & { statusCode?: number }) {
  // JSON nested so deeply that it can be read but not written.
  const status = error instanceof RangeError ? 400 : (error.statusCode ?? 500)
  return { code: status, status }
}

function own(user: string, id: string): string {
  if (id !== user) throw new Refusal('notYours')
  return id
}

function objectId({ oid }: Question): string {
  if (!isId(oid)) throw new Refusal('unreadable')
  return oid
}

declare module 'fastify' {
  interface FastifyRequest {
    /** The id of the account whose token came with the request. */
    user: string
  }
}
