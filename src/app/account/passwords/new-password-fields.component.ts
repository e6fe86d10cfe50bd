/*
 * Provides the controls for a new password and the component that shows them, so that a form can
 * take in both together. The parent form creates the controls, keeps them and hands them over as
 * an input.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';

/**
 * A function and not a constant, so each form gets controls of its own. Being non-nullable, they
 * go back to empty texts and false on a reset, never to null.
 */
export const newPasswordControls = () => ({
  newPassword: new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, CustomValidators.password],
  }),
  confirmedPassword: new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, CustomValidators.duplicatePassword],
  }),
  confirmLogout: new FormControl(false, { nonNullable: true }),
});

/** The part of a form that takes a new password, twice. */
@Component({
  selector: 'orvo-new-password-fields',
  imports: [IonToggle, ReactiveFormsModule, TogglePasswordInputComponent, TranslatePipe],
  templateUrl: './new-password-fields.component.html',
  styles: ':host { display: block }',
})
export class NewPasswordFieldsComponent {
  /**
   * Typed by the factory's result, so a control added there is required here as well.
   */
  readonly controls = input.required<ReturnType<typeof newPasswordControls>>();
  /** The translation key of what the message under the second field begins with. */
  readonly confirmationLabel = input.required<string>();
}
