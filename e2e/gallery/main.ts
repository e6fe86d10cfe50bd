import { inject, mergeApplicationConfig, provideAppInitializer } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { LanguageService } from '@app/core/i18n/language.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { stateMirror } from '@app/core/store/persistence/meta-reducers';
import { appConfig } from '@app/shell/app.config';
import { GalleryComponent } from './gallery.component';

// The app with another root component. To look at it: `npm start gallery`, then the printed address, with `?dark` and
// `?lang=ru` where wanted. `?member=mr/2001` logs another member in than the ordinary one.
const wishes = new URLSearchParams(location.search);
document.documentElement.classList.toggle('ion-palette-dark', wishes.has('dark'));
document.body.dataset['darkMode'] = String(wishes.has('dark'));

/** Logs a member of the sandbox in. Their own language is the first that shows. */
async function begin(): Promise<void> {
  const store = inject(Store);
  const languageService = inject(LanguageService);
  const ownLanguage = firstValueFrom(inject(Actions).pipe(ofType(AuthApiActions.updateLanguageSuccess)));
  const [airline, employee_number] = (wishes.get('member') ?? 'nv/1001').split('/');
  const credentials = { airline, employee_number, password: 'Window-7A', remember_me: '1' };
  const user = await firstValueFrom(inject(AuthenticationService).login(credentials));
  store.dispatch(AuthApiActions.loginSuccess({ user }));
  await ownLanguage;
  await languageService.use(wishes.get('lang') ?? 'en');
}

stateMirror
  .read()
  .then(() =>
    bootstrapApplication(
      GalleryComponent,
      mergeApplicationConfig(appConfig, {
        providers: [provideAppInitializer(begin)],
      }),
    ),
  )
  .catch((error) => console.error(error));
