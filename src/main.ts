import { bootstrapApplication } from '@angular/platform-browser';
import { AppRootComponent } from './app/app';
import { appConfig } from './app/app.config';
// One of these is the first page. By itself it would come in five turns, as each of its files names the next.
import './app/pages/intro/intro.page';
import './app/pages/login/01-login/01-login.page';

bootstrapApplication(AppRootComponent, appConfig).catch((error: unknown) => console.error(error));
