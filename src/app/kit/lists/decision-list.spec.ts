import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { type Decision, type DecisionItem, DecisionList } from './decision-list';

let now = 0;

it.each([
  ['an iPhone', true],
  ['other phones', false],
])('ignores the second half of a double tap on %s, which would decide on the next request', async (_, ios) => {
  TestBed.configureTestingModule({ providers: [{ provide: Platform, useValue: { is: () => ios } }] });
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
  const tap = async (pause: number, detail: number) => {
    await list.whenStable();
    const click = new MouseEvent('click', { detail: ios ? 1 : detail });
    Object.defineProperty(click, 'timeStamp', { value: (now += pause) });
    (list.nativeElement as HTMLElement).querySelector('button')!.dispatchEvent(click);
  };
  // The first tap quickly follows one on something else, which browsers count as well.
  await tap(1000, 2);
  await tap(300, 3);
  expect(decided).toEqual(['bill']);
  await tap(600, 1);
  expect(decided).toEqual(['bill', 'rent']);
});
