import {
  type ApplicationConfig,
  ErrorHandler,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize, type IonicConfig } from '@ionic/core/components';
import { AppErrorHandler } from './core/app-error-handler';
import { fetchAhead } from './kit/fetch-ahead';

const ionic: IonicConfig & { useSetInputAPI: boolean } = {
  mode: 'md',
  useSetInputAPI: true,
  // app.ts listens for the back button itself: Ionic loads its own listener later, which can fail.
  hardwareBackButton: false,
  scrollAssist: true,
  scrollPadding: false,
  inputBlurring: false,
  swipeBackEnabled: false,
  animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
};

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    // provideIonicAngular without the router, modals and popovers, which would be a third of the first screen's code.
    { provide: ConfigToken, useValue: ionic },
    AngularDelegate,
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize(ionic);
      fetchAhead();
    }),
  ],
};
