import { ChangeDetectorRef, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { FormValidators } from '@app/core/forms/form-validators';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';

export const newPasswordControls = () => ({
  newPassword: new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, FormValidators.password],
  }),
  confirmedPassword: new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, FormValidators.duplicatePassword],
  }),
  confirmLogout: new FormControl(false, { nonNullable: true }),
});

/** The part of a form that takes a new password, twice. */
@Component({
  selector: 'orvo-new-password-fields',
  imports: [
    ErrorDisplayComponent,
    IonToggle,
    ReactiveFormsModule,
    TogglePasswordInputComponent,
    TranslatePipe,
  ],
  templateUrl: './new-password-fields.component.html',
  styles: ':host { display: block }',
})
export class NewPasswordFieldsComponent {
  readonly controls = input.required<ReturnType<typeof newPasswordControls>>();
  /** What the message under the second field begins with. A translated text. */
  readonly confirmationLabel = input.required<string>();

  constructor() {
    const changeDetector = inject(ChangeDetectorRef);
    // The page marks the mistakes, and controls are no signals.
    toObservable(this.controls)
      .pipe(
        switchMap(({ newPassword }) => newPassword.root.events),
        takeUntilDestroyed(),
      )
      .subscribe(() => changeDetector.markForCheck());
  }
}
