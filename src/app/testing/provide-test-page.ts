import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable, Type } from '@angular/core';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { sharedReducers } from '@app/shell/store/shared.reducer';

/** Nobody taps what comes next: it would still be loading when the tests are over. */
@Injectable()
class TestBackground extends BackgroundService {
  override fetchAhead = () => undefined;
}

const settled = async () => undefined;

/**
 * What a page stands on, for its unit test: the store with these effects, an API that the test answers, texts that
 * read as their keys, and a loading overlay that is there at once. What the test replaces follows after it.
 */
export const provideTestPage = (...effects: Type<unknown>[]) => [
  provideHttpClient(),
  provideHttpClientTesting(),
  provideIonicAngular(),
  provideRouter([]),
  provideStore({}, { metaReducers: [logoutMetaReducer] }),
  provideState('auth', authReducers),
  provideState('shared', sharedReducers),
  provideEffects(effects),
  provideTranslateService(),
  { provide: BackgroundService, useClass: TestBackground },
  { provide: LoadingHelper, useValue: { present: settled, dismiss: settled, gone: settled } },
];
