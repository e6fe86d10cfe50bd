/*
 * Checks which currency name amounts get, and what the session record holds afterwards, when the
 * API's answer agrees, differs, fails, comes late or never comes. The shared setup logs in with
 * EUR and subscribes to one set of amounts, so a request is already open when a test starts. The
 * test then answers, fails or delays it, while fake timers drive the pauses between retries and
 * the limit on waiting.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { of } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { MemberCurrencyService } from './member-currency.service';

describe('the currency of the member', () => {
  const { loginSuccess, logout, updateCurrencySuccess } = AuthApiActions;
  const ana = (currency?: string) =>
    ({ access_token: 'of-ana', member: { id: 1, currency }, account: {} }) as User;
  let store: Store;
  let named: { display_amount: number; currency?: string }[];
  let changes: number;

  const held = () => store.selectSignal(selectMemberCurrency)();
  // Fails unless exactly one matching request is open, and takes it off the list, so the next call
  // finds only a newer one.
  const asked = () => TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('show'));

  /** Amounts have come to somebody who pays in euros. */
  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    store = TestBed.inject(Store);
    store.dispatch(loginSuccess({ user: ana('EUR') }));
    named = [];
    TestBed.inject(MemberCurrencyService)
      .named(of({ display_amount: 90 }))
      .subscribe((amounts) => named.push(amounts));
    changes = 0;
    TestBed.inject(ScannedActionsSubject).subscribe(
      ({ type }) => (changes += Number(type === updateCurrencySuccess.type)),
    );
  });

  // MXN differs from the EUR held when the amounts were asked for, so they stay unnamed, although
  // the record moves to MXN by one action.
  it.each([
    ['is the same', 'EUR', 'EUR', 'EUR', 0],
    ['has changed on another device', 'MXN', undefined, 'MXN', 1],
    ['is missing in the answer', undefined, undefined, 'EUR', 0],
  ])('%s: amounts are named %j -> %j', (_case, answer, name, now, times) => {
    asked().flush(ana(answer));
    expect([named, held(), changes]).toEqual([[{ display_amount: 90, currency: name }], now, times]);
  });

  it('stays unknown where nobody answers, but not for one lost answer', async () => {
    // One request and two retries, a second apart. The third error settles it after 2 seconds of
    // pauses, well before the limit of 8.
    for (let time = 0; time < 3; time++) {
      expect(named).toEqual([]);
      asked().error(new ProgressEvent('error'));
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect([named, held()]).toEqual([[{ display_amount: 90, currency: undefined }], 'EUR']);
  });

  it('stays unknown where no answer comes at all: the amounts are there, and somebody waits', async () => {
    asked();
    await vi.advanceTimersByTimeAsync(8000);
    expect(named).toEqual([{ display_amount: 90, currency: undefined }]);
  });

  it('is the one that the member has just chosen here, whatever an older answer says', () => {
    const late = asked();
    store.dispatch(updateCurrencySuccess({ currency: 'USD' }));
    // The record went from EUR to USD while this request was open, so its EUR may neither name the
    // amounts nor get back into the record.
    late.flush(ana('EUR'));
    expect([named[0].currency, held()]).toEqual([undefined, 'USD']);
  });

  it('is not that of the next member', () => {
    const late = asked();
    store.dispatch(logout());
    expect(late.cancelled).toBe(true);
    // The check completes without a value, so the amounts are dropped rather than given out
    // unnamed.
    expect(named).toEqual([]);
  });
});
