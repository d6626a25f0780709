import { TestBed } from '@angular/core/testing';
import { Storage } from '@native/storage';
import { CustomerRecord } from './customer-record';

it("keeps the signed-in user's CPF, and ignores the record of another customer", async () => {
  const storage = TestBed.inject(Storage);
  const record = TestBed.inject(CustomerRecord);
  await storage.set('general:data:user_info', { id: 'c-1', cpf: '11111101744', fullname: 'Padaria' });
  record.change({ id: 'c-1', cpf: '11111101663', fullname: 'Padaria Aurora' });
  record.change({ id: 'c-2', fullname: 'Ana' }); // arrived after another customer had signed in
  record.change({ secretquestion: 'Cor' });
  expect(await storage.get('general:data:user_info')).toEqual({
    id: 'c-1',
    cpf: '11111101744',
    fullname: 'Padaria Aurora',
    secretquestion: 'Cor',
  });
  await storage.remove('general:data:user_info');
  record.change({ fullname: 'Ana' });
  expect(await storage.get('general:data:user_info')).toBeNull();
});
