/*
 * Runs the profile's effects against a real store and a fake HTTP backend, and checks which
 * requests go out and which actions follow. Each test dispatches through `send`, answers the
 * request it returns, and then compares the recorded actions. The cases cover the order of the
 * actions, refusals, unclear outcomes and a reading overtaken by a change.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, provideStore, Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { ProfileUserActions } from './profile.actions';
import { provideProfile } from './provide-profile';

describe('an action on the profile', () => {
  let store: Store;
  let backend: HttpTestingController;
  let actions: Action[];

  // Dispatches the action and returns the one request it caused; `request` is a method and a path
  // with a single space between them. `expectOne` throws unless exactly one open request matches.
  const send = (action: Action, request: string) => {
    const [method, path] = request.split(' ');
    store.dispatch(action);
    // Emptied after the dispatch, so the list holds what follows the answer and not the request
    // action itself.
    actions = [];
    return backend.expectOne({ method, url: environment.apiUrl + path });
  };
  const refusal = { error_description: 'Refused' };
  const refuse = { status: 422, statusText: 'Refused' };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideStore(), provideEffects(), provideProfile(), provideHttpClientTesting()],
    });
    store = TestBed.inject(Store);
    backend = TestBed.inject(HttpTestingController);
    // There is no list until `send` has made one, hence the `?.` for actions that come earlier.
    TestBed.inject(Actions).subscribe((action) => actions?.push(action));
  });

  it('updates the session record before it reports success', () => {
    const params = { image: 'https://a.test/a.png' };
    const update = ProfileUserActions.updateUser({ params });
    send(update, 'PUT /profile.json').flush(null);
    // Compares the whole list, so the order counts: the record first, then the success.
    expect(actions).toEqual([
      AuthApiActions.updateUserAccountInformation({ response: params }),
      ProfileUserActions.updateUserSucess(),
    ]);
    send(update, 'PUT /profile.json').flush(refusal, refuse);
    // The array must have exactly this one entry, which also shows that a 422 sets off no
    // `getUser`.
    expect(actions).toMatchObject([{ type: ProfileUserActions.updateUserFailure.type, error: refusal }]);
  });

  it('asks what holds where nobody knows whether it was changed', () => {
    const update = ProfileUserActions.updateUser({ params: { city: 'Lima' } });
    // After a 504 the city may or may not have been saved, so a reading has to follow by itself.
    send(update, 'PUT /profile.json').flush(null, { status: 504, statusText: 'Gone' });
    backend.expectOne(`${environment.apiUrl}/api/v1/profile.json`);
  });

  it('reads the profile into the session record', () => {
    const load = ProfileUserActions.getUser();
    send(load, 'GET /api/v1/profile.json').flush({ employee: { city: 'Lima' } });
    expect(actions).toEqual([
      AuthApiActions.updateUserAccountInformation({ response: { city: 'Lima' } }),
      ProfileUserActions.getUserSucess(),
    ]);
    // An answer without `employee` must end as a failure and leave the session record alone.
    send(load, 'GET /api/v1/profile.json').flush({});
    expect(actions).toMatchObject([{ type: ProfileUserActions.getUserFailure.type }]);
  });

  it('takes no answer from before a change', () => {
    // This reading is left unanswered, so that the change below overtakes it.
    const old = send(ProfileUserActions.getUser(), 'GET /api/v1/profile.json');
    send(ProfileUserActions.updateUser({ params: { city: 'Lima' } }), 'PUT /profile.json').flush(null);
    expect(old.cancelled).toBe(true);
    // Finds the reading that replaced the cancelled one; its answer already has the new city.
    backend.expectOne(`${environment.apiUrl}/api/v1/profile.json`).flush({ employee: { city: 'Lima' } });
    // Only the last entry is compared, because the list also holds the actions of the update.
    expect(actions.at(-1)).toEqual(ProfileUserActions.getUserSucess());
  });
});
