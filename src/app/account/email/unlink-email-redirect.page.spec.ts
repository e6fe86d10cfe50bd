/*
 * Checks where the page behind a mailed link leads and which address it leaves in `VerifiedEmail`.
 * `open` builds the page with route parameters and a fake `unlinkEmailVerify`, records in the
 * store which address the member wanted, and runs `ionViewWillEnter` by hand. The tests then
 * compare the page opened with the address that `take` returns.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { of, throwError } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { UnlinkEmailActions } from '@app/account/member/store/profile.actions';
import { provideProfile } from '@app/account/member/store/provide-profile';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { UnlinkEmailRedirectComponent } from './unlink-email-redirect.page';
import { VerifiedEmail } from './verified-email';

const accepted = () => of({ success: true });

describe('the link that sets an address free', () => {
  // `wanted` differs from the address in the link by its capital letter: the two must match
  // regardless of case.
  async function open(redirect: string, unlinkEmailVerify: () => unknown, wanted = 'Ana@nv.example') {
    const params = { unlink_email: 'ana@nv.example', verification_code: '123456', redirect };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideProfile(),
        { provide: ActivatedRoute, useValue: { snapshot: { params } } },
        { provide: AlertHelper, useValue: { showAlertError: async () => undefined } },
        { provide: ProfileService, useValue: { unlinkEmailVerify } },
      ],
    });
    // This has to come before the page runs, because the page keeps an address only if the store
    // lists it as wanted.
    TestBed.inject(Store).dispatch(UnlinkEmailActions.emailTaken({ memberEmail: wanted }));
    // The page calls `navigate`, which passes a `UrlTree` on to `navigateByUrl`. Spying there
    // catches the target, and `String` turns the tree into a path.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    await TestBed.createComponent(UnlinkEmailRedirectComponent).componentInstance.ionViewWillEnter();
    return { page: String(navigate.mock.calls[0][0]), verified: TestBed.inject(VerifiedEmail) };
  }

  // "/profile/edit" is swapped for "/profile/settings", while "/first-time-login" stays as it is.
  // An answer without success and a call that throws both end at "/" with no address. The second
  // `take` must be empty because the first one clears the address.
  it.each<[string, string, string | undefined, () => unknown]>([
    ['/first-time-login', '/first-time-login', 'ana@nv.example', accepted],
    ['/profile/edit', '/profile/settings', 'ana@nv.example', accepted],
    ['/profile/edit', '/', undefined, () => of({ success: false })],
    ['/profile/edit', '/', undefined, () => throwError(() => new Error('offline'))],
  ])('made for %s, leads to %s with the address %s', async (redirect, page, address, verify) => {
    const opened = await open(redirect, verify);
    expect(opened.page).toBe(page);
    expect(opened.verified.take()).toBe(address);
    expect(opened.verified.take()).toBeUndefined();
  });

  it('brings no address that the member has not asked for', async () => {
    const { page, verified } = await open('/profile/edit', accepted, 'ben@nv.example');
    expect(page).toBe('/profile/settings');
    expect(verified.take()).toBeUndefined();
  });

  it('leaves nothing to the next member', async () => {
    const { verified } = await open('/profile/settings', accepted);
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    expect(verified.take()).toBeUndefined();
  });
});
