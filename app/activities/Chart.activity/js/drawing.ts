import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart as Renderer,
  Filler,
  LineController,
  LineElement,
  LinearScale,
  PieController,
  PointElement,
  Title,
  Tooltip,
  type ChartConfiguration,
} from 'chart.js'
import SliceTexts from 'chartjs-plugin-datalabels'
import { absValues, signValues, type Chart, type DrawnType, type Font } from './chart'
import { gradient } from './gradient'
import { largestRadius, sharesOf, textDistance, textOfSlice } from './slices'

Renderer.register(BarController, BarElement, LineController, LineElement, PointElement, PieController)
Renderer.register(ArcElement, CategoryScale, LinearScale, Filler, Title, Tooltip)

type Configuration = ChartConfiguration<'bar' | 'line' | 'pie', (number | null)[], string>

const zeroLine = 'rgb(50,50,50)'
const gridLine = 'rgb(240,240,240)'
const margins = { top: 15, left: 18, right: 18, bottom: 40 }

/** With more rows the chart changes at once: moving them all would hold up the next letter. */
const mostMoving = 60

export { Renderer }

/** How the renderer draws a chart. */
export function drawingOf(chart: Chart, type: DrawnType): Configuration {
  const { tabularData: rows, pref, activityTitle } = chart
  const { chartColor, font } = pref
  const pie = type === 'pie'
  const magnitudes = absValues(rows)
  const shares = pie ? sharesOf(magnitudes) : []
  const textAt = ({ width }: Renderer, index: number) => textOfSlice(rows[index]!, shares[index]!, width)
  return {
    type: type === 'horizontalBar' ? 'bar' : type,
    data: {
      labels: rows.map(({ x }) => String(x)),
      datasets: [
        {
          label: '',
          data: pie ? magnitudes : signValues(rows),
          backgroundColor: pie ? gradient(chartColor.fill, rows.length) : chartColor.fill,
          borderColor: chartColor.stroke,
          borderWidth: 3,
          ...(type === 'line' && {
            fill: true,
            pointRadius: 4,
            pointHoverRadius: 6,
            pointHoverBorderWidth: 4,
          }),
          ...(pie && { hoverOffset: 8, radius: radiusOf(shares, textAt, font.tick) }),
        },
      ],
    },
    options: {
      indexAxis: type === 'horizontalBar' ? 'y' : 'x',
      responsive: true,
      maintainAspectRatio: false,
      animation: rows.length > mostMoving ? false : { duration: 400, onComplete: takeRoom },
      layout: { padding: margins },
      scales: pie ? {} : axes(chart, type),
      plugins: {
        title: {
          display: true,
          text: activityTitle,
          padding: { top: 0, bottom: 35 },
          color: font.title.color,
          font: lettering(font.title),
        },
        tooltip: { titleFont: { size: 18 }, bodyFont: { size: 18 } },
        datalabels: {
          display: 'auto',
          anchor: 'end',
          align: 'end',
          offset: textDistance,
          color: font.tick.color,
          font: lettering(font.tick),
          textAlign: 'center',
          formatter: (_value: unknown, { chart, dataIndex }) => textAt(chart, dataIndex),
        },
      },
    },
    plugins: pie ? [SliceTexts] : [],
  }
}

/** The renderer forgets a tablet that is turned just before the last picture of a movement. */
const takeRoom = ({ chart }: { chart: Renderer }) => chart.resize()

/** The pie is as large as the texts around it allow. */
const radiusOf =
  (shares: number[], textAt: (chart: Renderer, index: number) => string, { fontsize, fontfamily }: Font) =>
  ({ chart }: { chart: Renderer }) => {
    const { ctx, chartArea } = chart
    ctx.font = `${fontsize}px "${fontfamily}"`
    const sizes = shares.map((_, index) => {
      const lines = textAt(chart, index).split('\n')
      const widths = lines.map((line) => ctx.measureText(line).width)
      return { width: Math.max(...widths) + 8, height: lines.length * fontsize * 1.2 + 8 }
    })
    return largestRadius(chartArea, shares, sizes)
  }

function axes({ pref, tabularData }: Chart, type: DrawnType) {
  const { labels, font } = pref
  // Children, apples and votes are counted in whole numbers.
  const precision = signValues(tabularData).every((value) => Number.isInteger(value ?? 0)) ? 0 : undefined
  const axis = (title: string, ofValues: boolean) => ({
    beginAtZero: true,
    offset: !ofValues && type !== 'line',
    title: { display: title !== '', text: title, color: font.labels.color, font: lettering(font.labels) },
    ticks: { color: font.tick.color, font: lettering(font.tick), precision },
    grid: {
      lineWidth: 2,
      color: ({ tick }: { tick?: { value: number } }) =>
        ofValues && tick?.value === 0 ? zeroLine : gridLine,
    },
  })
  const sideways = type === 'horizontalBar'
  // While the table is in front of lying bars, the titles stand as for a table.
  const [x, y] = sideways && pref.chartType === 'csvMode' ? [labels.y, labels.x] : [labels.x, labels.y]
  return { x: axis(x, sideways), y: axis(y, !sideways) }
}

const lettering = ({ fontsize, fontfamily }: Font) => ({
  size: fontsize,
  family: `"${fontfamily}", sans-serif`,
})

/** A canvas can't wait for letters that are still on their way. */
export async function loadLetters({ tabularData, pref, activityTitle }: Chart): Promise<void> {
  const { title, labels, tick } = pref.font
  const texts = [activityTitle, pref.labels.x, pref.labels.y, ...tabularData.map(({ x }) => x)].join('')
  await Promise.allSettled([
    document.fonts.load(`bold 16px "${title.fontfamily}"`, texts),
    ...[labels, tick].map(({ fontfamily }) => document.fonts.load(`16px "${fontfamily}"`, `0${texts}`)),
  ])
}

const paper = {
  id: 'paper',
  beforeDraw({ ctx, width, height }: Renderer) {
    ctx.fillStyle = 'white'
    ctx.fillRect(0, 0, width, height)
  },
}

/** The chart as large as the window, as the address of a PNG picture. */
export async function pictureOf(chart: Chart, type: DrawnType): Promise<string> {
  await loadLetters(chart)
  const canvas = document.createElement('canvas')
  canvas.width = window.innerWidth
  canvas.height = window.innerHeight
  const { options, plugins = [], ...drawing } = drawingOf(chart, type)
  const renderer = new Renderer(canvas, {
    ...drawing,
    options: { ...options, responsive: false, animation: false },
    plugins: [...plugins, paper],
  })
  const picture = renderer.toBase64Image('image/png', 1)
  renderer.destroy()
  return picture
}
