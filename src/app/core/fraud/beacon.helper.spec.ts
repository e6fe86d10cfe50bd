import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, provideStore } from '@ngrx/store';
import { FraudBeaconService } from '@app/core/phone/fraud-beacon.service';
import * as BeaconActions from './beacon.actions';
import { BeaconHelper } from './beacon.helper';

it.each([
  ['1', 1],
  ['0', 0],
])('with the switch at "%s" a logout forgets %i session of the beacon', async (riskified_enabled, times) => {
  const beacon = {
    resetFlags: vi.fn(),
    deleteSessionToken: vi.fn(() => Promise.reject(new Error('No such plugin'))),
  };
  TestBed.configureTestingModule({
    providers: [
      provideStore({ shared: () => ({ appConfig: { config: { riskified_enabled } } }) }),
      provideEffects(),
      { provide: FraudBeaconService, useValue: beacon },
    ],
  });
  const helper = TestBed.inject(BeaconHelper);
  const actions: Action[] = [];
  TestBed.inject(Actions).subscribe((action) => actions.push(action));
  const forgotten = BeaconActions.setBeaconSessionId({ sessionId: '' });

  await helper.deleteSessionId();
  expect(actions).toEqual(Array(times).fill(forgotten));
  expect(beacon.deleteSessionToken).toHaveBeenCalledTimes(times);

  // A start does so in any case.
  await helper.resetFlags();
  expect(actions.at(-1)).toEqual(forgotten);
  expect(beacon.resetFlags).toHaveBeenCalled();
});
