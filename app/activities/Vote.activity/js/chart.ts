import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  Legend,
  LinearScale,
  PieController,
  Tooltip,
  type ChartConfiguration,
} from 'chart.js'
import SliceTexts from 'chartjs-plugin-datalabels'
import WordCloud from 'wordcloud'
import { text } from 'vorla-web/components/text'
import type { Answer, Poll } from './poll'
import { colourOf, inkOf, tally, type Tally } from './results'

Chart.register(ArcElement, BarController, BarElement, CategoryScale, LinearScale, PieController)
Chart.register(Legend, Tooltip)

type Look = 'live' | 'small' | 'printed'

export interface Drawing {
  show(answers: readonly Answer[]): void
  remove(): void
}

export interface DrawingOptions {
  look?: Look
  /** The word under the pointer, with its number. */
  onWord?(word: Tally | null): void
}

/** Draws what the class has answered, as its kind of poll wants it. */
export function drawResults(canvas: HTMLCanvasElement, poll: Poll, options: DrawingOptions = {}): Drawing {
  return poll.typeVariable === 'Text' ? drawWords(canvas, poll, options) : drawChart(canvas, poll, options)
}

function drawChart(canvas: HTMLCanvasElement, poll: Poll, { look = 'live' }: DrawingOptions): Drawing {
  const kind = poll.typeVariable
  const pie = kind === 'YesNo' || kind === 'MCQ'
  const counted = tally(poll, [], text)
  const letters = { size: look === 'printed' ? 32 : 18 }
  const colours = counted.map((_, index) => colourOf(index))
  const configuration: ChartConfiguration<'bar' | 'pie', number[], string> = {
    type: pie ? 'pie' : 'bar',
    data: {
      labels: counted.map(({ label }) => inItsDirection(label)),
      datasets: [
        {
          label: text('Votes'),
          data: counted.map(() => 0),
          backgroundColor: colours.map((colour) => `${colour}cc`),
          hoverBackgroundColor: colours,
          borderColor: '#fff',
          borderWidth: pie ? 2 : 0,
        },
      ],
    },
    options: {
      responsive: look !== 'printed',
      maintainAspectRatio: false,
      // The renderer forgets a tablet that is turned just before the last picture of a movement.
      animation: look === 'live' ? { duration: 400, onComplete: ({ chart }) => chart.resize() } : false,
      ...(look === 'small' && { events: [] }),
      scales: pie
        ? {}
        : {
            x: { display: look !== 'small', ticks: { font: letters }, grid: { display: false } },
            y: {
              display: look !== 'small',
              beginAtZero: true,
              ...(look !== 'small' && { suggestedMax: 4 }),
              ticks: { precision: 0, font: letters },
            },
          },
      plugins: {
        // On the screen it stands below the chart, where long answers have room.
        legend: { display: pie && look === 'printed', labels: { font: letters, color: '#202124' } },
        tooltip: { titleFont: { size: 18 }, bodyFont: { size: 18 } },
        datalabels: {
          color: '#000',
          font: { ...letters, weight: 'bold', ...(look === 'small' && { size: 12, weight: 'normal' }) },
          formatter: share,
        },
      },
    },
    plugins: pie ? [SliceTexts] : [],
  }
  const chart = new Chart(canvas, configuration)
  return {
    show(answers) {
      chart.data.datasets[0]!.data = tally(poll, answers, text).map(({ count }) => count)
      chart.update()
    },
    remove: () => chart.destroy(),
  }
}

/** The chart runs from the left; the signs around a text let its own first letter decide. */
const inItsDirection = (text: string) => `\u2068${text}\u2069`

/** "25%" of a pie; nothing where there is no slice. */
function share(value: number, { dataset }: { dataset: { data: unknown[] } }): string | null {
  const sum = (dataset.data as number[]).reduce((sum, one) => sum + one, 0)
  return value === 0 ? null : `${Math.round((value / sum) * 100)}%`
}

/** A word that came once has 40 pixels less one for each answer, but can be read in a large class too. */
const letterSize = (answers: number) => Math.max(16, 40 - answers)

/** Twice as fine as it is large. */
const sharpness = 2
const cloud = { width: 700, height: 500 }

function drawWords(
  canvas: HTMLCanvasElement,
  poll: Poll,
  { look = 'live', onWord }: DrawingOptions,
): Drawing {
  // In documents and in the list it is as large as its picture; on the screen it fills its place.
  const room = look === 'live' ? canvas.getBoundingClientRect() : cloud
  canvas.width = room.width * sharpness
  canvas.height = room.height * sharpness
  return {
    show(answers) {
      const words = tally(poll, answers, text)
        .filter(({ label }) => label)
        .map((word) => ({ ...word, drawn: inItsDirection(word.label) }))
      const tell = (item?: unknown) => {
        const [drawn] = (item ?? []) as [string?]
        onWord?.(words.find((word) => word.drawn === drawn) ?? null)
      }
      WordCloud(canvas, {
        list: words.map(({ drawn, count }) => [drawn, count]),
        weightFactor: letterSize(answers.length) * sharpness,
        gridSize: 8 * sharpness,
        fontFamily: 'Arial, sans-serif',
        fontWeight: 'bold',
        color: (word) => inkOf(words.findIndex(({ drawn }) => drawn === word)),
        rotateRatio: 0,
        drawOutOfBound: false,
        shrinkToFit: true,
        wait: 0,
        ...(look !== 'small' && { hover: tell, click: tell }),
      })
    },
    remove: () => canvas.dispatchEvent(new Event('wordcloudstart')),
  }
}

/** The finished chart on white, for documents. */
export async function pictureOfResults(
  poll: Poll,
  answers: readonly Answer[],
  type: 'image/png' | 'image/jpeg',
): Promise<string> {
  const canvas = document.createElement('canvas')
  canvas.width = cloud.width * sharpness
  canvas.height = cloud.height * sharpness
  const drawn = new Promise((resolve) => canvas.addEventListener('wordcloudstop', resolve, { once: true }))
  const drawing = drawResults(canvas, poll, { look: 'printed' })
  drawing.show(answers)
  if (poll.typeVariable === 'Text') await drawn
  const picture = document.createElement('canvas')
  picture.width = canvas.width
  picture.height = canvas.height
  const context = picture.getContext('2d')!
  context.fillStyle = 'white'
  context.fillRect(0, 0, picture.width, picture.height)
  context.drawImage(canvas, 0, 0)
  drawing.remove()
  return picture.toDataURL(type, 0.92)
}
