import type { UtilAlerts } from './util-alerts';
import type { UtilToasts } from './util-toasts';

/** Whether the app's code failed to load. Each browser words this error differently. */
export const isLostCode = (error: unknown) => error instanceof TypeError && /module|MIME type/.test(error.message);

let offer: HTMLElement | undefined;

/**
 * Offers to reload the app when code fails to load although the server responds. Either a newer version of the app has
 * replaced the code, or the connection was lost earlier: some browsers never retry code that failed to load.
 */
export async function offerReload(utilAlerts: UtilAlerts, utilToasts: UtilToasts) {
  const page = await fetch(document.baseURI, { cache: 'no-cache' }).catch(() => undefined);
  if (!page?.ok) return;
  // These toasts ask the customer to check the connection or the data, which are not at fault.
  utilToasts.clear('errors');
  if (offer?.isConnected) return;
  offer = utilAlerts.create({
    message:
      'Uma parte do aplicativo não pôde ser carregada.</p><p>Tente novamente. Se não funcionar, recarregue a página: pode haver uma nova versão.',
    okButton: { label: 'Recarregar', action: () => location.reload() },
    cancelButton: { label: 'Fechar' },
    tapOnly: true,
  });
}
