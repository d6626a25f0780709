import { type Signal, signal } from '@angular/core';

const DURATION = 1300;

/** Counts from 0 to the value in 1300 ms, slow at both ends; at once if the customer prefers reduced motion. */
export function countUp(value: number): Signal<number> {
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const shown = signal(isStill ? value : 0);
  if (!isStill) {
    const start = performance.now();
    const step = () => {
      const part = Math.min((performance.now() - start) / DURATION, 1);
      shown.set(part === 1 ? value : value * (0.5 - Math.cos(part * Math.PI) / 2));
      if (part < 1) requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  }
  return shown.asReadonly();
}
