interface Asked<Question> {
  id: number
  question: Question
}

/** None when the worker has failed at it. */
interface Answered<Answer> {
  id: number
  answer?: Answer
}

/**
 * Asks a worker for what would stop the page. `start` writes `new Worker(new URL(…))` out, or the build misses the
 * file. The worker starts with the first question; when it fails, so do all that wait, and the next question
 * starts another one.
 */
export function askWorker<Question, Answer>(start: () => Worker): (question: Question) => Promise<Answer> {
  let worker: Worker | null = null
  let lastId = 0
  const waiting = new Map<number, (answer?: Answer) => void>()

  function hire(): Worker {
    const hired = start()
    hired.onmessage = ({ data: { id, answer } }: MessageEvent<Answered<Answer>>) => waiting.get(id)?.(answer)
    hired.onerror = () => {
      worker = null
      hired.terminate()
      waiting.forEach((end) => end())
    }
    return hired
  }

  return (question) =>
    new Promise((resolve, reject) => {
      worker ??= hire()
      const asked: Asked<Question> = { id: ++lastId, question }
      waiting.set(asked.id, (answer) => {
        waiting.delete(asked.id)
        if (answer === undefined) reject(new Error('The worker has failed'))
        else resolve(answer)
      })
      worker.postMessage(asked)
    })
}

/** The worker's side of it. */
export function answerPage<Question, Answer>(work: (question: Question) => Answer | Promise<Answer>): void {
  self.onmessage = async ({ data: { id, question } }: MessageEvent<Asked<Question>>) => {
    const answered: Answered<Answer> = { id }
    try {
      answered.answer = await work(question)
    } catch (error) {
      console.error(error)
    }
    self.postMessage(answered)
  }
}
