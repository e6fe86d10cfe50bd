/*
 * Lets routes and dialogues fail to load and checks what `tellLostPages` makes of it: a toast,
 * another try, a reload or a plain error. Pages fail through a real router whose loaders reject,
 * dialogues through an `unhandledrejection` event on the window. Each test calls `start` before it
 * opens anything, as the listeners exist only from then on.
 */
import { Location } from '@angular/common';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { NewReleaseService } from '@app/core/services/new-release.service';
import { ReopenService } from '@app/core/services/reopen.service';
import { UNDER_WAY } from '@app/payments/checkout/purchase-under-way';
import { tellLostPages } from './tell-lost-pages';

describe('a page or a dialogue that cannot be fetched', () => {
  const lost = new TypeError('Failed to fetch dynamically imported module: /chunk.js');
  const broken = new TypeError('x is undefined');
  const alertHelper = { presentToast: vi.fn(), isSure: vi.fn(), tellFailure: vi.fn() };
  const handleError = vi.fn();
  const newRelease = { isThere: vi.fn() };
  const reopen = { isReopened: false, open: vi.fn() };

  beforeEach(() => {
    // After this `isThere` answers undefined, which counts as no new release unless a test says
    // otherwise.
    vi.resetAllMocks();
    reopen.isReopened = false;
    const fail = (error: Error) => () => Promise.reject(error);
    // With `resolveNavigationPromiseOnError` a navigation that fails does not reject, so the tests
    // can simply await it.
    TestBed.configureTestingModule({
      providers: [
        provideRouter(
          [
            { path: 'home', children: [] },
            { path: 'lost', loadComponent: fail(lost) },
            {
              path: 'safari',
              loadComponent: fail(new TypeError("'text/html' is not a valid JavaScript MIME type.")),
            },
            { path: 'broken', loadComponent: fail(broken) },
          ],
          withRouterConfig({ resolveNavigationPromiseOnError: true }),
        ),
        provideTranslateService(),
        { provide: AlertHelper, useValue: alertHelper },
        { provide: ErrorHandler, useValue: { handleError } },
        { provide: NewReleaseService, useValue: newRelease },
        { provide: ReopenService, useValue: reopen },
      ],
    });
  });

  const start = () => TestBed.runInInjectionContext(tellLostPages);
  const open = (url: string) => TestBed.inject(Router).navigateByUrl(url);
  /** A dialogue comes without a navigation. */
  const openDialogue = (reason: Error) =>
    dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason }));
  // No translations are loaded, so the toast gets the key itself.
  const told = () =>
    vi.waitFor(() => expect(alertHelper.presentToast).toHaveBeenCalledWith('network_connection_failure'));

  it('is told from one that fails', async () => {
    start();
    // This gives the next failure a page to stay on; without one the alert with another try would
    // come instead of the toast.
    await open('/home');
    await open('/lost');
    await told();
    expect(handleError).not.toHaveBeenCalled();

    await open('/broken');
    expect(handleError).toHaveBeenCalledWith(broken);
    // Not a lost file, so it adds no toast to the counts below.
    openDialogue(broken);
    // The toast itself fails once; that must not end the listening.
    alertHelper.presentToast.mockRejectedValueOnce(lost);
    openDialogue(lost);
    await vi.waitFor(() => expect(alertHelper.presentToast).toHaveBeenCalledTimes(2));
    // While one dialogue is dealt with, further ones are ignored. The first has to be over before
    // the next event.
    await new Promise((later) => setTimeout(later));
    openDialogue(lost);
    await vi.waitFor(() => expect(alertHelper.presentToast).toHaveBeenCalledTimes(3));
  });

  it('can be tried again where it is the first, with nothing behind it', async () => {
    let close!: () => void;
    const onDidDismiss = () => new Promise<void>((resolve) => (close = resolve));
    alertHelper.tellFailure.mockResolvedValue({ onDidDismiss });
    // Not by itself: the new release lacks it, too.
    newRelease.isThere.mockResolvedValue(true);
    reopen.isReopened = true;
    start();
    await open('/lost');
    // `close` is set once the alert is up and its dismissal awaited.
    await vi.waitFor(() => expect(close).toBeDefined());
    // For a reload.
    expect(TestBed.inject(Location).path()).toBe('/lost');
    expect(reopen.open).not.toHaveBeenCalled();
    close();
    await vi.waitFor(() => expect(reopen.open).toHaveBeenCalledWith('/lost', { replaceUrl: true }));
  });

  it('opens from the new release', async () => {
    newRelease.isThere.mockResolvedValue(true);
    start();
    await open('/home');
    await open('/safari');
    // There was a page before and the navigation was an ordinary one, so the address is added to
    // the history.
    await vi.waitFor(() => expect(reopen.open).toHaveBeenCalledWith('/safari', { replaceUrl: false }));
  });

  it('reloads nothing that the member has left, or needs', async () => {
    let answer: (isThere: boolean) => void;
    newRelease.isThere.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    start();
    await open('/home');
    await open('/lost');
    // The member moves on while the question about the release is open, so its late answer must
    // open nothing.
    await open('/home?again');
    answer!(true);

    alertHelper.isSure.mockResolvedValueOnce(false);
    // `isThere` still gives the same promise, now true, so the dialogue asks, and the member
    // declines.
    openDialogue(lost);
    await vi.waitFor(() => expect(alertHelper.isSure).toHaveBeenCalledOnce());

    // With a purchase under way even a new release leads only to the toast.
    TestBed.inject(UNDER_WAY).set({});
    await open('/lost');
    await told();
    expect(reopen.open).not.toHaveBeenCalled();
  });
});
