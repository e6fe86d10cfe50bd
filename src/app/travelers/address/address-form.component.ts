import { Component, input, output } from '@angular/core';
import { Country } from '@app/core/store/shared/countries/country.model';
import { Address } from './address.model';

/** A flag for each field of an address. Those that are left out count as false. */
export type AddressFields = Partial<Record<keyof Address, boolean>>;

const allFields: AddressFields = {
  zipCode: true,
  street: true,
  city: true,
  state: true,
  country: true,
  aptUnit: true,
};

/** The address as a block of another form. */
@Component({ selector: 'address-form', template: '' })
export class AddressFormComponent {
  /** What the fields begin with. It is never written into: each change is reported. */
  readonly address = input<Partial<Address> & { zip?: string }>({});
  readonly countries = input<Country[]>([]);
  readonly showStreet = input(true);
  readonly showCity = input(true);
  readonly showState = input(true);
  readonly showCountry = input(true);
  readonly showZip = input(true);
  readonly showAptUnit = input(false);
  readonly disabledFields = input<AddressFields>({});
  /** Each counts only while its field shows. */
  readonly requireFields = input(allFields);
  readonly cityMaxLength = input(100);
  readonly addressMaxLength = input(100);

  /** The whole address after each change, the state by its code. */
  readonly addressSelected = output<Address>();

  /** The fields that can be edited. */
  getValue(): Partial<Address> {
    return {};
  }

  isValid(): boolean {
    return true;
  }

  /** Shows every mistake. */
  validate(): void {
    return;
  }
}
