import { TestBed } from '@angular/core/testing';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';
import { Session } from './session';

it('starts without the blocked password and the permissions of an earlier session', async () => {
  const [envCtrl, storage] = [TestBed.inject(EnvCtrl), TestBed.inject(Storage)];
  envCtrl.permissions = ['ask-for-ted'];
  await storage.set('general:status:password_is_blocked', true);
  await TestBed.inject(Session).start('token');
  expect(envCtrl.permissions).toEqual([]);
  expect(await storage.get('general:status:password_is_blocked')).toBeNull();
});
