import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { ConfirmationSection } from './confirmation-section';

/** Asks where the confirmation goes, and names the conditions to which the member agrees. */
@Component({
  selector: 'confirmation',
  imports: [PhoneFieldComponent, ReactiveFormsModule, TextFieldComponent],
  template: `
    @if (isAllowedToBook()) {
      <div class="fields">
        <orvo-text-field
          label="send_confirmation_email_to"
          type="email"
          autocomplete="email"
          [formControl]="section().form.controls.email"
        />
        <orvo-text-field
          label="send_copy_email_to"
          type="email"
          [formControl]="section().form.controls.copyEmail"
        />
        <orvo-phone-field [strict]="false" [formControl]="section().form.controls.phone" />
      </div>
    }
  `,
})
export class FlightConfirmationComponent {
  readonly section = input.required<ConfirmationSection>();
  readonly isAllowedToBook = input(true);
}
