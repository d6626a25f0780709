import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RecordList } from './record-list';

it('asks for more rows while the end of the list is in sight, until no new ones arrive', async () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(private readonly tell: (entries: object[]) => void) {}
      observe = () => this.tell([{ isIntersecting: true }]);
      disconnect = () => undefined;
    },
  );
  const rows = signal([1]);
  const answers = [
    [1, 2],
    [1, 2, 3],
    [1, 2, 3],
    [1, 2, 3],
  ];
  TestBed.createComponent(RecordList, {
    bindings: [
      inputBinding('state', () => 'ready'),
      inputBinding('rows', rows),
      outputBinding('endReached', () => setTimeout(() => rows.set(answers.shift()!))),
    ],
  });
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(answers).toHaveLength(1);
  vi.unstubAllGlobals();
});
