import { bootstrapApplication } from '@angular/platform-browser';
import { AppRootComponent } from './app/app';
import { appConfig } from './app/app.config';
import { IntroPage } from './app/pages/intro/intro.page';
import { Login01LoginPage } from './app/pages/login/01-login/01-login.page';
import { screens } from './app/screens';

// One of these is the first page. Fetched by itself it would come late, and on a bad line never: the screen stayed white.
Object.assign(screens, {
  IntroPage: () => Promise.resolve(IntroPage),
  Login01LoginPage: () => Promise.resolve(Login01LoginPage),
});

bootstrapApplication(AppRootComponent, appConfig).catch((error: unknown) => console.error(error));
