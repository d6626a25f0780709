import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  /** Outside the app ("_system") or in a window over it ("_blank"). */
  async create(url: string, target: '_system' | '_blank' = '_system') {
    if (!Capacitor.isNativePlatform()) return void window.open(url, '_blank', 'noopener');
    const { DefaultWebViewOptions, InAppBrowser: Plugin, iOSViewStyle } = await import('@capacitor/inappbrowser');
    if (target === '_system') return Plugin.openInExternalBrowser({ url });
    const { android, iOS } = DefaultWebViewOptions;
    return Plugin.openInWebView({
      url,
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
