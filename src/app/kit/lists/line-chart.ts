import {
  type AfterViewInit,
  Component,
  DestroyRef,
  type ElementRef,
  computed,
  effect,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { reais } from '../text';
import type { LineDrawing } from './line-drawing';

export interface ChartPoint {
  /** An array is shown as several lines. */
  label: string | string[];
  /** In reais. */
  value: number;
}

/** A line chart of amounts over time. The amount touched last is shown above it. */
@Component({
  selector: 'line-chart',
  template: `
    <p aria-hidden="true">
      {{ rows()[touched()]?.label }} <b>{{ rows()[touched()]?.value }}</b>
    </p>
    <div class="drawing"><canvas #canvas aria-hidden="true"></canvas></div>
    <div class="spoken">
      <table>
        <caption>
          Valores por período
        </caption>
        @for (row of rows(); track $index) {
          <tr>
            <th scope="row">{{ row.label }}</th>
            <td>{{ row.value }}</td>
          </tr>
        }
      </table>
    </div>
  `,
})
export class LineChart implements AfterViewInit {
  readonly points = input.required<readonly ChartPoint[]>();
  /** The point selected at first if all amounts are 0. The default is the last one. */
  readonly start = input<number>();

  readonly rows = computed(() =>
    this.points().map(({ label, value }) => ({
      label: [label].flat().join(' '),
      value: reais(value),
    })),
  );
  /** The selected point: at first the latest one with an amount. */
  readonly touched = linkedSignal(() => {
    const points = this.points();
    const latest = points.findLastIndex(({ value }) => value);
    return latest < 0 ? (this.start() ?? points.length - 1) : latest;
  });

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly drawing = signal<LineDrawing | undefined>(undefined);

  constructor(destroyRef: DestroyRef) {
    effect(() => this.drawing()?.show(this.points(), this.touched()));
    destroyRef.onDestroy(() => this.drawing()?.destroy());
  }

  async ngAfterViewInit() {
    const { drawLine } = await import('./line-drawing');
    const canvas = this.canvas().nativeElement;
    if (canvas.isConnected) this.drawing.set(drawLine(canvas, (index) => this.touched.set(index)));
  }
}
