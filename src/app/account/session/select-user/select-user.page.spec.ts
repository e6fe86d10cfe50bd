import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { answerByHand } from '@app/testing/answer-by-hand';
import { provideTestPage } from '@app/testing/provide-test-page';
import { SelectUserComponent } from './select-user.page';

describe('the employee whom a call-center operator picks', () => {
  const tellFailure = vi.fn();
  let actions: Action[];

  async function pick(answer: object) {
    tellFailure.mockReset();
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: AlertHelper, useValue: { tellFailure } }],
    });
    actions = [];
    TestBed.inject(Actions).subscribe((action) => actions.push(action));
    const answerLogin = answerByHand(AuthApiActions.reloadSSOUser);
    const page = TestBed.createComponent(SelectUserComponent).componentInstance;
    page['selectUserForm'].setValue({ employee_number: ' 7 ' });
    const end = page['select']();
    const url = `${environment.apiUrl}/session/select_employee.json`;
    const request = TestBed.inject(HttpTestingController).expectOne(url);
    expect(request.request.body).toEqual({ employee: '7' });
    request.flush(answer);
    return { end, answerLogin };
  }

  it.each([
    [{ error: 'No such employee.' }, 'No such employee.'],
    [{}, undefined],
  ])('stays out with the answer %j', async (answer, reason) => {
    const { end } = await pick(answer);
    await end;
    expect(tellFailure).toHaveBeenCalledExactlyOnceWith(reason);
    expect(actions).toEqual([]);
  });

  it('is logged in, or the operator reads why not', async () => {
    const { end, answerLogin } = await pick({ access_token: 'picked' });
    await vi.waitFor(() =>
      expect(actions).toEqual([AuthApiActions.reloadSSOUser({ accessToken: 'picked' })]),
    );
    const error = { error: { internet_error: 'Offline' } };
    answerLogin(AuthApiActions.loginFailure({ error }));
    await end;
    expect(tellFailure).toHaveBeenCalledExactlyOnceWith('Offline');
  });
});
