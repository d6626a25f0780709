import { bootstrapApplication } from '@angular/platform-browser';
import { AppRootComponent } from './app/app';
import { appConfig } from './app/app.config';
import { IntroPage } from './app/pages/intro/intro.page';
import { Login01LoginPage } from './app/pages/login/01-login/01-login.page';
import { screens } from './app/screens';

// The first page is one of these. Loaded separately, it would appear late, and on a bad connection never.
Object.assign(screens, {
  IntroPage: () => Promise.resolve(IntroPage),
  Login01LoginPage: () => Promise.resolve(Login01LoginPage),
});

bootstrapApplication(AppRootComponent, appConfig).catch((error: unknown) => console.error(error));
