/*
 * Opens the page for the new password with a token in the URL and answers its requests by hand.
 * The check of the token goes out on opening, so each test answers that first and only then fills
 * in and submits the form. Covered are the way through to the intro, failures that must keep what
 * was typed, and passwords that must not be sent.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { environment } from '@app/core/settings/environment';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ResetPasswordComponent } from './reset-password.page';

@Component({ template: '' })
class Page {}

const typed = { newPassword: 'Aisle-12C', confirmedPassword: 'Aisle-12C', confirmLogout: true };
/**
 * The slash of the token stays encoded, or it would split the path into one more segment.
 */
const checkPath = 'GET /api/v1/members/reset_passwords/a%2Fb.json';
const updatePath = 'PUT /api/v1/members/reset_password.json';
const refused = { status: 422, statusText: 'refused' };

describe('ResetPasswordComponent', () => {
  // Its overlay counts as dismissed at once, so a page that waits for that can go on to the intro.
  const success = vi.fn(async () => ({ onDidDismiss: async () => undefined }));
  const alerts = { tellFailure: vi.fn(), present: success };
  let backend: HttpTestingController;
  let page: ResetPasswordComponent;

  async function answer(request: string, body: object, options?: object) {
    // Puts the API's address after the method, so 'GET /api/…' is compared with the method and the
    // full URL. Both paths differ by method as well, which is why it is part of the match.
    const asked = backend.expectOne(
      ({ method, url }) => `${method} ${url}` === request.replace(' ', ` ${environment.apiUrl}`),
    );
    asked.flush(body, options);
    await new Promise((resolve) => setTimeout(resolve));
    return asked.request;
  }

  beforeEach(async () => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideRouter([
          { path: '', pathMatch: 'full', component: Page },
          { path: 'password/edit', component: ResetPasswordComponent },
        ]),
        { provide: AlertHelper, useValue: alerts },
        { provide: DialogueService, useValue: { dismiss: async () => false } },
      ],
    });
    backend = TestBed.inject(HttpTestingController);
    const harness = await RouterTestingHarness.create();
    // The router decodes the parameter, so the page works with "a/b", as the body of the update
    // shows.
    page = await harness.navigateByUrl('/password/edit;h=a%2Fb', ResetPasswordComponent);
  });

  it('sets the new password, and leads to the intro', async () => {
    await answer(checkPath, {});
    page['resetPasswordForm'].setValue(typed);
    void page['submit']();
    const { body, headers } = await answer(updatePath, {});
    expect(body).toEqual({
      password: 'Aisle-12C',
      password_confirmation: 'Aisle-12C',
      h: 'a/b',
      confirm_logout: true,
    });
    expect(headers.get('No-Auth')).toBe('true');
    expect(success).toHaveBeenCalledOnce();
    // The navigation may take longer than the one tick that `answer` waits, so the URL is polled.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/'));
    // After success the password must not linger in the form.
    expect(page['resetPasswordForm'].value.newPassword).toBe('');
  });

  // The reason is passed on only for the lost network. The list is compared as a whole, so a
  // second alert would fail the test too.
  it.each([
    ['a refusal', { message: 'Too short' }, [undefined]],
    ['a lost network', { internet_error: 'Offline' }, ['Offline']],
    ['a token that is too old', { message: 'CODE_EXPIRED' }, [undefined]],
    ['an unknown token', { message: 'CODE_NOT_FOUND' }, [undefined]],
  ])('keeps what was typed through %s', async (_case, body, told) => {
    await answer(checkPath, {});
    page['resetPasswordForm'].setValue(typed);
    void page['submit']();
    await answer(updatePath, body, refused);
    expect(alerts.tellFailure.mock.calls.map(([reason]) => reason)).toEqual(told);
    expect(page['resetPasswordForm'].value).toEqual(typed);
  });

  it('says at once that the link is no good', async () => {
    // Nothing has been typed or submitted yet: the refused check alone must bring the alert.
    await answer(checkPath, {}, refused);
    expect(alerts.tellFailure).toHaveBeenCalledOnce();
  });

  // The first pair matches but lacks the hyphen of the valid password; the second differs in its
  // last letter.
  it.each([
    ['Aisle12C', 'Aisle12C'],
    ['Aisle-12C', 'Aisle-12D'],
  ])('does not send %s with %s', async (newPassword, confirmedPassword) => {
    await answer(checkPath, {});
    page['resetPasswordForm'].setValue({ ...typed, newPassword, confirmedPassword });
    await page['submit']();
    // Fails if any request is still open, which shows that the submission sent nothing.
    backend.verify();
  });
});
