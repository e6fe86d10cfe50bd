/*
 * Holds what the template needs to ask one passenger for details: the passenger, the form built
 * for them, the choices for gender and ticket type, and the names of the passport fields. Both
 * inputs come from the parent, and the class itself does not change the form or its values.
 */
import { Component, computed, input, Signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { Choice } from '@app/core/forms/pick-list.component';
import { RadioFieldComponent } from '@app/core/forms/radio-field.component';
import { EmployeeListingRequestComponent } from './listing-request/employee-listing-request.component';
import { PassengerFieldComponent } from './passenger-field.component';
import { CheckoutPassenger, PassengerForm } from './passenger-fields';

/** Asks for what an airline has to know of one passenger. */
@Component({
  selector: 'orvo-passenger',
  imports: [
    EmployeeListingRequestComponent,
    PassengerFieldComponent,
    RadioFieldComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './passenger.component.html',
  styleUrl: './passenger.component.scss',
})
export class PassengerComponent {
  readonly passenger = input.required<CheckoutPassenger>();
  readonly form = input.required<PassengerForm>();

  private readonly allGenders = translate('genders') as Signal<Choice[]>;
  /**
   * Sorted by value, so translated labels have no say in the order. The copy keeps sort from
   * reordering the array that the translation signal holds.
   */
  protected readonly genders = computed(() =>
    [...this.allGenders()].sort((one, other) => one.value.localeCompare(other.value)),
  );
  protected readonly ticketTypes = [
    { value: 'P', label: 'Paper' },
    { value: 'E', label: 'Electronic' },
  ];
  /**
   * The const assertion keeps the literal names, which the name input of PassengerFieldComponent
   * demands.
   */
  protected readonly ofPassport = [
    'passportFirstName',
    'passportMiddleName',
    'passportLastName',
    'passportBirthCountryCode',
    'passportIssuanceDate',
    'domesticPassportNumber',
    'internationalPassportNumber',
    'passportExpiryDate',
    'passportCountryCode',
    'passportIssuanceCountryCode',
  ] as const;
}
