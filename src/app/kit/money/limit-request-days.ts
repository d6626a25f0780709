import type { ApiCtrl } from '@core/api-ctrl';

/** Each is empty if the server does not send it. */
export interface LimitRequestDays {
  /** Within how many days a request for a higher limit is answered. */
  sla_time: string;
  /** How many days must pass between two requests. */
  request_interval: string;
}

export async function loadLimitRequestDays(apiCtrl: ApiCtrl): Promise<LimitRequestDays> {
  const names = ['request-limit-time-sla', 'request-limit-interval'];
  const result = await apiCtrl.c('userdata:GetParameters', { names });
  const [sla_time, request_interval] = names.map(
    (name) => (result.status === 'success' && result.data.find((entry) => entry.name === name)?.value) || '',
  );
  return { sla_time, request_interval };
}
