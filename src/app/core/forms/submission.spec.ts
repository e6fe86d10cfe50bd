/*
 * Sends the same form several times and counts the requests that get through. A guard holds the
 * way to the next page open, so the test can send again while the navigation is pending, then
 * decide how it ends.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTestPage } from '@app/testing/provide-test-page';
import { submission } from './submission';

@Component({ template: '' })
class FormPage {
  private readonly submit = submission();
  private readonly router = inject(Router);
  readonly request = vi.fn(async () => 'success');

  async send(): Promise<void> {
    if (await this.submit(this.request)) void this.router.navigateByUrl('/next');
  }
}

it.each([true, false])(
  'a form goes out again only after the way to the next page (open: %s)',
  async (isOpen) => {
    // Does nothing until the guard has run and put its own resolve here; the navigation then hangs
    // until the test calls it.
    let answer: (isOpen: boolean) => void = () => undefined;
    const guard = () => new Promise<boolean>((resolve) => (answer = resolve));
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideRouter([{ path: 'next', component: FormPage, canActivate: [guard] }]),
      ],
    });
    const page = TestBed.createComponent(FormPage).componentInstance;
    const router = TestBed.inject(Router);

    // Not awaited, so the next call finds the first still busy and sends nothing.
    void page.send();
    await page.send();
    await vi.waitFor(() => expect(router.currentNavigation()).not.toBeNull());
    // The first request is over by now, so the pending navigation alone turns this one down.
    await page.send();
    expect(page.request).toHaveBeenCalledOnce();

    // Let through or refused, the navigation ends either way, and the form may go out a second
    // time.
    answer(isOpen);
    await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
    await page.send();
    expect(page.request).toHaveBeenCalledTimes(2);
  },
);
