import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Decision, type DecisionItem, DecisionList } from './decision-list';

it('ignores the second half of a double tap, which would decide on the next request', async () => {
  const items = signal(['bill', 'rent'].map((id): DecisionItem => ({ id, title: id })));
  const decided: string[] = [];
  const list = TestBed.createComponent(DecisionList, {
    bindings: [
      inputBinding('items', items),
      inputBinding('refuse', () => 'Reprovar'),
      outputBinding<Decision<DecisionItem>>('decided', ({ item }) => {
        decided.push(item.id);
        items.update(([, ...others]) => others);
      }),
    ],
  });
  const tap = async (detail: number) => {
    await list.whenStable();
    (list.nativeElement as HTMLElement).querySelector('button')!.dispatchEvent(new MouseEvent('click', { detail }));
  };
  // The first tap quickly follows one on something else, which browsers count as well.
  await tap(2);
  await tap(3);
  expect(decided).toEqual(['bill']);
  await tap(1);
  expect(decided).toEqual(['bill', 'rent']);
});
