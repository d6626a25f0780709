import type { UtilAlerts } from './util-alerts';
import type { UtilToasts } from './util-toasts';

/** Each browser has words of its own for code that did not come. */
export const isLostCode = (error: unknown) => error instanceof TypeError && /module|MIME type/.test(error.message);

let offer: HTMLElement | undefined;

/**
 * For code that does not come although the server is there: a newer version of the app has taken its place, or it was
 * lost on the way once, and not every browser asks for it again.
 */
export async function offerReload(utilAlerts: UtilAlerts, utilToasts: UtilToasts) {
  const page = await fetch(document.baseURI, { cache: 'no-cache' }).catch(() => undefined);
  if (!page?.ok) return;
  // They ask the customer to check the connection, or what was typed.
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
