import { CategoryScale, Chart, Filler, LineController, LineElement, LinearScale, PointElement } from 'chart.js';
import { color } from 'chart.js/helpers';
import type { ChartPoint } from './line-chart';

Chart.register(CategoryScale, Filler, LineController, LineElement, LinearScale, PointElement);

export interface LineDrawing {
  show: (points: readonly ChartPoint[], touched: number) => void;
  destroy: () => void;
}

/** Draws a chart into the canvas, in the colours and font that the page's styles give it. */
export function drawLine(canvas: HTMLCanvasElement, onTouch: (index: number) => void): LineDrawing {
  const style = getComputedStyle(canvas);
  const [line, accent] = ['--brand', '--brand-light'].map((name) => style.getPropertyValue(name));
  const chart = new Chart<'line', number[], string | string[]>(canvas, {
    type: 'line',
    data: {
      datasets: [
        {
          data: [],
          borderColor: line,
          borderWidth: 3,
          borderJoinStyle: 'round',
          backgroundColor: color(line).alpha(0.1).rgbString(),
          fill: 'origin',
          clip: false,
          pointRadius: 0,
          pointHoverRadius: 8,
          pointHoverBackgroundColor: accent,
          pointHoverBorderColor: line,
          pointHoverBorderWidth: 3,
        },
      ],
    },
    options: {
      animation: false,
      maintainAspectRatio: false,
      events: ['mousemove', 'click', 'touchstart', 'touchmove'],
      interaction: { mode: 'index', intersect: false },
      onHover: (_event, [touched]) => touched && onTouch(touched.index),
      layout: { padding: { top: 12 } },
      scales: {
        x: {
          offset: true,
          border: { display: false },
          grid: { display: false },
          ticks: {
            color: style.color,
            font: { family: style.fontFamily, size: Number.parseFloat(style.fontSize) },
            maxRotation: 0,
            autoSkipPadding: 0,
          },
        },
        y: { display: false, beginAtZero: true },
      },
    },
  });
  return {
    show(points, touched) {
      chart.data.labels = points.map(({ label }) => label);
      chart.data.datasets[0].data = points.map(({ value }) => value);
      chart.update();
      chart.setActiveElements(points.length ? [{ datasetIndex: 0, index: touched }] : []);
      chart.update();
    },
    destroy: () => chart.destroy(),
  };
}
