import { dialog } from 'vorla-web/dialog'
import { heightAtZero } from './calculation'
import { definedRanges } from './curve'
import { functionOf } from './formula'

const reach = 10

/** Draws a function in a window of its own, from -10 to 10, around the height that it has at 0. */
export async function showGraph(formula: string, onClosed: () => void): Promise<void> {
  const f = functionOf(formula)
  const middle = heightAtZero(f)
  const plot = document.createElement('div')
  plot.id = 'plot'
  const box = dialog({ content: plot, onClosed })
  try {
    const { Chart } = await import('function-plot')
    const draw = () => {
      plot.replaceChildren()
      const chart = new Chart({
        target: plot,
        width: plot.clientWidth,
        height: plot.clientHeight,
        grid: true,
        xAxis: { domain: [-reach, reach] },
        yAxis: { domain: [middle - reach, middle + reach] },
        data: definedRanges(f, -reach, reach).map((range) => ({
          fn: ({ x }) => f(x),
          graphType: 'polyline',
          range,
        })),
      })
      chart.build()
    }
    new ResizeObserver(draw).observe(plot)
  } catch (error) {
    console.error('The curve can’t be drawn:', error)
    box.close()
  }
}
