import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { Storage } from '@native/storage';
import { AccountCards } from './account-cards';

it('keeps a card change when an older response arrives, and stores no full card number', async () => {
  const answers: ((cards: object[]) => void)[] = [];
  const c = () =>
    new Promise((resolve) =>
      answers.push((cards) => resolve({ status: 'success', data: { id: 'c-1', cpf: 'holder', cards } })),
    );
  TestBed.configureTestingModule({ providers: [{ provide: ApiCtrl, useValue: { c } }] });
  const storage = TestBed.inject(Storage);
  const accountCards = TestBed.inject(AccountCards);
  const plastic = { id: '1', cardOrigin: 'internal', status: 'active', lastFourDigits: '4827' };
  await storage.set('general:data:user_info', { id: 'c-1', cpf: 'user', fullname: 'Ana', cards: [plastic] });

  const late = accountCards.reload();
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  accountCards.storeStatus(plastic, 'blocked');
  const virtual = { id: '2', cardOrigin: 'virtual', lastFourDigits: '0913', wholeNumber: '5067229044180913' };
  accountCards.storeStatus(virtual, 'active');
  answers[0]([plastic]);
  await late;
  expect(await accountCards.find('internal')).toEqual({ ...plastic, status: 'blocked' });
  expect(JSON.stringify(await storage.get('general:data:user_info'))).not.toContain('5067229044180913');

  accountCards.storeStatus(virtual);
  expect(await accountCards.find('virtual')).toBeUndefined();

  const fresh = accountCards.reload();
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]([plastic, { ...plastic, id: '3', status: 'pending' }]);
  await fresh;
  expect(await accountCards.find('internal')).toMatchObject({ id: '3' }); // the latest one
  expect(await storage.get('general:data:user_info')).toMatchObject({ cpf: 'user' });
});
