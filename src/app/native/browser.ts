import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  /** Opens a web address outside the app ("_system") or in a window over it ("_blank"). The scheme may be missing. */
  async create(address: string, target: '_system' | '_blank' = '_system'): Promise<void> {
    const url = new URL(/^[a-z]+:/i.test(address) ? address : `https://${address}`);
    // Other schemes could run a script or start another app.
    if (!/^https?:$/.test(url.protocol)) throw new Error(`This kind of address is not opened: ${url.protocol}`);
    if (!Capacitor.isNativePlatform()) {
      window.open(url, '_blank', 'noopener');
      return;
    }
    const { DefaultWebViewOptions, InAppBrowser: plugin, iOSViewStyle } = await import('@capacitor/inappbrowser');
    if (target === '_system') return plugin.openInExternalBrowser({ url: url.href });
    const { android, iOS } = DefaultWebViewOptions;
    return plugin.openInWebView({
      url: url.href,
      options: {
        ...DefaultWebViewOptions,
        closeButtonText: 'Fechar',
        clearCache: true,
        clearSessionCache: true,
        android: { ...android, allowZoom: false },
        iOS: { ...iOS, viewStyle: iOSViewStyle.PAGE_SHEET, allowOverScroll: false },
      },
    });
  }
}
