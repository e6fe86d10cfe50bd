/*
 * Lays out the extra questions of a listing request as headed blocks of passenger fields. The form
 * passed in decides which blocks appear, and each field finds its control by name in that same
 * form.
 */
import { Component, computed, input } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { PassengerFieldComponent } from '../passenger-field.component';
import { PassengerForm } from '../passenger-fields';

/**
 * The first name stands for its whole block, which shows only if the form has a control of that
 * name. A cargo form has emergencyContactFname but not birthPlace, passportNumber or address, so
 * one block is left. A name put first must therefore exist whenever its block should show. The
 * const assertion keeps the names as literals, which typed controls need.
 */
const blocks = [
  {
    heading: _('employee_information'),
    names: ['birthPlace', 'birthState', 'birthCity', 'citizenship', 'residenceCountry'],
  },
  {
    heading: _('passport_information'),
    names: ['passportNumber', 'passportIssuanceDate', 'passportExpirationDate', 'passportIssuanceCountry'],
  },
  {
    heading: _('emergency_contact_information'),
    names: ['emergencyContactFname', 'emergencyContactLname', 'emergencyContactPhone'],
  },
  {
    heading: _('contact_title'),
    names: ['address', 'city', 'zip', 'contactCountry', 'stateContact'],
  },
] as const;

/** What some airlines ask of an employee who is listed on their flights. All others are asked nothing here. */
@Component({
  selector: 'employee-listing-request',
  imports: [PassengerFieldComponent, TranslatePipe],
  template: `
    @for (block of blocks(); track block) {
      <h3>{{ block.heading | translate }}</h3>
      <div class="fields">
        @for (name of block.names; track name) {
          <orvo-passenger-field [name]="name" [form]="form()" />
        }
      </div>
    }
  `,
  styles: 'h3 { margin-block: 24px 12px }',
})
export class EmployeeListingRequestComponent {
  readonly form = input.required<PassengerForm>();

  /** Cargo airlines want to know nothing but whom to call. */
  protected readonly blocks = computed(() =>
    blocks.filter(({ names: [first] }) => this.form().controls[first]),
  );
}
