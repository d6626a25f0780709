import * as z from 'zod';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';

/** Lets adults accept or refuse responsibility for minors. The signup creates these requests. */
export function dependents(on: On) {
  on('GET userdata/pending-dependents', {}, ({ state, customer }) =>
    state.dependencyRequests
      .filter(({ adult }) => adult === customer)
      .map(({ id, dependent }) => ({ id, dependentId: dependent.id, status: 'pending' })),
  );

  on(
    'PUT userdata/approval/dependent/requests/:id',
    { body: { value: z.enum(['accepted', 'refused']) } },
    ({ state, customer, params, body }) => {
      const request = state.dependencyRequests.find(({ id, adult }) => id === params.id && adult === customer);
      if (!request) throw new Refusal(404, 'Request not found');
      state.dependencyRequests = state.dependencyRequests.filter((other) => other !== request);
      if (body.value === 'accepted') request.dependent.responsibleId = customer.id;
      return {};
    },
  );
}
