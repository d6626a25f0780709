import { now } from '../fields.ts';
import type { On } from '../operation.ts';

/** Pix: keys, codes, transfers. */
export function pix(on: On) {
  on('POST pix/dict/all-keys', { code: true, body: { now } }, ({ state, customer }) =>
    state.pixKeys.filter(({ owner }) => owner === customer).map(({ owner: _owner, ...key }) => key),
  );
}
