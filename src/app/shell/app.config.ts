/*
 * Gathers the providers that the whole app runs on: error handling, the Ionic kit, http, the
 * store, translations, the member's profile and the routes. The app initializers are started
 * together, without waiting for one another, and the first navigation begins only when the
 * promises they return have resolved. The store gets just the auth slice here. The spec of the
 * routes builds its app from this same list.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  importProvidersFrom,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { mdTransitionAnimation } from '@ionic/core/components';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateLoader, TranslateParser } from '@ngx-translate/core';
import { provideProfile } from '@app/account/member/store/provide-profile';
import { AuthModule } from '@app/account/session/auth.module';
import { interceptors } from '@app/core/http/interceptors';
import { AppTranslateLoader } from '@app/core/i18n/app-translate.loader';
import { CountedTextParser } from '@app/core/i18n/counted-text.parser';
import { LanguageService } from '@app/core/i18n/language.service';
import { uncoverPage } from '@app/core/services/uncover-page';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { ForgetfulStore } from '@app/core/store/forgetful-store';
import { metaReducers } from '@app/core/store/persistence/meta-reducers';
import { ErrorReporter } from '@app/core/vendors/error-reporter';
import { arrowBackOutline } from '@app/core/widgets/first-icons';
import { mapInitializerFactory } from '@app/search-inputs/maps/map-initializer';
import { AppRoutingModule } from './app-routing.module';
import { provideIonic } from './provide-ionic';
import { SharedModule } from './store/shared.module';

/**
 * Read once, as the module loads: a change of the system setting takes effect at the next start of
 * the app.
 */
const reducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;

/**
 * Where a token is provided twice, the later entry wins. ForgetfulStore must therefore stay below
 * provideStore, which registers Store as well; above it, the plain store would be injected. In
 * development strictActionTypeUniqueness makes the start throw if two actions are created with the
 * same type.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: ErrorReporter },
    provideIonic({
      mode: 'md',
      useSetInputAPI: true,
      backButtonIcon: arrowBackOutline,
      // Screen readers then read the page that has opened.
      focusManagerPriority: ['heading'],
      animated: !reducedMotion,
      // The kit would fetch it at the first change of pages, when there may be no network.
      navAnimation: mdTransitionAnimation,
    }),
    provideHttpClient(withInterceptors(interceptors)),
    provideStore(
      { auth: combineReducers(authReducers) },
      { metaReducers, runtimeChecks: { strictActionTypeUniqueness: true } },
    ),
    { provide: Store, useClass: ForgetfulStore },
    provideEffects(),
    provideProfile(),
    provideTranslateService({
      loader: { provide: TranslateLoader, useExisting: AppTranslateLoader },
      parser: { provide: TranslateParser, useClass: CountedTextParser },
    }),
    // The first page waits for its texts.
    provideAppInitializer(() => inject(LanguageService).useMembers()),
    provideAppInitializer(uncoverPage),
    provideAppInitializer(mapInitializerFactory()),
    importProvidersFrom(SharedModule, AuthModule, AppRoutingModule),
  ],
};
