/*
 * Gathers the providers for the app's start: error listeners, Ionic, HTTP, the store with its
 * effects, and the routes. The store and the effects are set up empty here.
 */
import { provideHttpClient } from '@angular/common/http';
import { ApplicationConfig, importProvidersFrom, provideBrowserGlobalErrorListeners } from '@angular/core';
import { provideIonicAngular } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { AppRoutingModule } from './app-routing.module';

/**
 * Read once at load, so a changed system preference counts from the next load.
 */
const reducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: !reducedMotion }),
    provideHttpClient(),
    provideStore(),
    provideEffects(),
    importProvidersFrom(AppRoutingModule),
  ],
};
