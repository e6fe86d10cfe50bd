import { inject, mergeApplicationConfig, provideAppInitializer } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { LanguageService } from '@app/core/i18n/language.service';
import { appConfig } from '@app/shell/app.config';
import { GalleryComponent } from './gallery.component';

// The app with another root component. To look at it: `ng serve --build-target app:gallery`, then the printed
// address, with `?dark` and `?lang=ru` where wanted.
const wishes = new URLSearchParams(location.search);
document.documentElement.classList.toggle('ion-palette-dark', wishes.has('dark'));

const language = provideAppInitializer(() => inject(LanguageService).use(wishes.get('lang') ?? 'en'));
bootstrapApplication(GalleryComponent, mergeApplicationConfig(appConfig, { providers: [language] })).catch(
  (error) => console.error(error),
);
