import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Call-center operators pick the employee for whom they act. */
@Component({
  selector: 'orvo-select-user',
  imports: [PAGE_PARTS, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './select-user.page.html',
  styles: 'p { margin-bottom: 16px }',
  host: { class: 'form-page' },
})
export class SelectUserComponent {
  private readonly store = inject(Store);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly outcomes = inject(OutcomeService);
  private readonly submit = submission();
  private readonly alertHelper = inject(AlertHelper);

  protected readonly member = this.store.selectSignal(selectMember);
  protected readonly selectUserForm = new FormGroup({
    employee_number: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected async select(): Promise<void> {
    const { loginFailure, loginSuccess, reloadSSOUser } = AuthApiActions;
    const { employee_number } = this.selectUserForm.getRawValue();
    const end = await this.submit(async () => {
      const picked = await this.outcomes.ofCall(() =>
        this.authenticationService.selectEmployee(employee_number),
      );
      if (!picked?.answer) return picked && { error: picked.failure };
      const login = reloadSSOUser({ accessToken: picked.answer.access_token });
      return this.outcomes.of(login, loginFailure, loginSuccess);
    }, this.selectUserForm);
    if (end && 'error' in end) await this.alertHelper.tellFailure(reasonOf(end.error.error));
  }

  protected close(): void {
    this.store.dispatch(AuthApiActions.logout());
  }
}
