/*
 * Drives `checkNetwork` with a hand-fed stream of network changes, a fake clock and the real
 * reducers. No effects are provided, so a dispatched load is never answered and the state holds
 * just what the test puts there. The log of action types then shows what was asked for and when.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Action, provideState, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import {
  AirlinesActions,
  AppConfigActions,
  CountriesActions,
  FeatureFlagsActions,
} from '@app/core/store/shared/shared.actions';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { checkNetwork } from './check-network';

describe('checkNetwork', () => {
  const changes$ = new Subject<boolean>();
  const logEvent = vi.fn();
  let loads: string[];

  function start(online: boolean): Store {
    vi.clearAllMocks();
    // The fake clock has to be in place before `checkNetwork` subscribes, because a start with
    // network sets its timer at once.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideState('shared', sharedReducers),
        provideRouter([]),
        { provide: NetworkStatusService, useValue: { changes$, online } },
        { provide: AnalyticsService, useValue: { logEvent } },
      ],
    });
    TestBed.runInInjectionContext(checkNetwork);
    loads = [];
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }: Action) => loads.push(type));
    return TestBed.inject(Store);
  }

  it('counts the state at the start: brings the rest with the first network, and reports that there was none', async () => {
    const store = start(false);
    // Airlines are now held and the configuration is on its way, so neither may be asked for
    // again. The login adds the loads that need a member.
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines: [] }));
    store.dispatch(AppConfigActions.getAppConfig());
    store.dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account: {} } }));
    await vi.advanceTimersByTimeAsync(60_000);
    loads = [];
    changes$.next(true);
    // One millisecond short of the 2000: the loss is already reported, but nothing is loaded yet.
    await vi.advanceTimersByTimeAsync(1999);
    expect(loads).toEqual([]);
    expect(logEvent.mock.calls).toEqual([['network_error', { url: '/' }]]);
    // What is missing is read when the timer ends, not when the network returns, so countries
    // requested at 1999 ms drop out.
    store.dispatch(CountriesActions.loadCountries());
    loads = [];
    await vi.advanceTimersByTimeAsync(1);
    // Airports and feature flags are left. Campaigns would join them only after an error.
    expect(loads).toEqual(['[Airports] Load Airports', FeatureFlagsActions.loadFeatureFlags.type]);
  });

  it('reports nothing while the network is there, nor loads anything while it is gone again', async () => {
    start(true);
    changes$.next(true);
    await vi.advanceTimersByTimeAsync(1000);
    // The loss comes 1000 ms into the wait of 2000 and cancels it, so the 5000 ms that follow
    // bring nothing. A loss without a return is not reported either.
    changes$.next(false);
    await vi.advanceTimersByTimeAsync(5000);
    expect([logEvent.mock.calls, loads]).toEqual([[], []]);
  });
});
