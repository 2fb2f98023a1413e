/**
 * The stand-in on a port of this machine, for looking around by hand. It can also be "late", "failing", "empty" or
 * "crowded":
 *
 *     npx tsx app/activities/VeruviRovuro.activity/standin/serve.ts late
 *     VITE_PHOTO_SERVICE=http://localhost:8111/v1/ npm run dev
 */
import { createServer } from 'node:http'
import { answerTo, type Mood } from './service.ts'

createServer((request, response) => {
  const { status, type, body, after } = answerTo(
    `http://localhost:8111${request.url}`,
    process.argv[2] as Mood,
  )
  setTimeout(() => {
    response.writeHead(status, { 'Content-Type': type, 'Access-Control-Allow-Origin': '*' }).end(body)
  }, after)
}).listen(8111, 'localhost')
