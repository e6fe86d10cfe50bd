import { Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { FieldConfig } from '@app/account/member/profile.model';
import { ProfileService } from '@app/account/member/profile.service';
import { ProfileConfigActions, ProfileUserActions } from '@app/account/member/store/profile.actions';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { getCountryCode, getLocalPhoneNumber } from '@app/core/phone-numbers/stored-phone';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { PersonalDetailsCardComponent } from '@app/travelers/personal-details/personal-details-card.component';
import { PersonalDetailsModalComponent } from '@app/travelers/personal-details/personal-details-modal.component';
import { PersonalDetailsRequest } from '@app/travelers/personal-details/personal-details.model';
import { OpenersComponent } from './openers.component';

/** The rows of the form, by the names that the profile has for them. */
const rows = {
  firstName: 'FirstName',
  middleName: 'MiddleName',
  lastName: 'LastName',
  homePhone: 'PhoneNumber',
  address: 'Street',
  aptUnit: 'AptUnit',
  city: 'City',
  state: 'State',
  zip: 'Zip',
  country: 'Country',
  countryOfResidence: 'CountryOfResidence',
  personalEmail: 'Email',
  gender: 'Gender',
  birthDate: 'Birthdate',
  employeeNumber: 'EmployeeNumber',
  deleted: 'Deleted',
  knownTravelerNumber: 'KnownTravelerNumber',
  fqtvNumber: 'FqtvNumber',
};

/** The personal details as each checkout and the profile ask for them. */
@Component({
  selector: 'orvo-gallery-people',
  imports: [OpenersComponent, PersonalDetailsCardComponent],
  template: `
    <orvo-openers #openers [openers]="hosts" />
    <orvo-personal-details-card (cardClicked)="openers.open('One guest')" />
    <orvo-personal-details-card
      firstName="inês"
      lastName="moreau"
      [isValid]="true"
      (cardClicked)="openers.open('One guest')"
    />
  `,
})
export class PeopleGalleryComponent {
  private readonly store = inject(Store);
  private readonly outcome = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly profileService = inject(ProfileService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly airlines = this.store.selectSignal(selectAirlines);

  protected readonly hosts: Record<string, () => unknown> = {
    'One guest': () => this.askGuests([this.contact()]),
    'Two guests': () => this.askGuests([this.contact(), { ...this.phone(), firstName: 'Rui' }]),
    'Driver of a car': () =>
      this.dialogues.open(PersonalDetailsModalComponent, {
        heading: 'Driver Details',
        inputs: {
          people: [
            {
              config: {
                displayFirstName: true,
                displayLastName: true,
                displayEmail: true,
                displayPhoneNumber: true,
                displayAddressComponent: true,
              },
              validatorConfig: {
                requireFirstName: true,
                requireLastName: true,
                requireEmail: true,
                requirePhoneNumber: true,
              },
              formValues: { ...this.contact(), address: this.address() },
            },
          ],
          submitText: 'Update Driver',
          blockedDomains: this.profileHelper.getBlockedDomains(this.airlines()),
        },
      }),
    'Seven passengers': () => this.askPassengers(7),
    'Employee of a listing': () => this.askEmployee(),
    'Personal information': () => this.askMember(),
  };

  constructor() {
    this.store.dispatch(AirlinesActions.loadAirlines());
  }

  /** As the hotel checkout: only the first guest is written to. */
  private askGuests(guests: PersonalDetailsRequest['formValues'][]): unknown {
    const people = guests.map((formValues, index) => ({
      config: {
        title: guests.length > 1 ? `Room ${index + 1}` : '',
        displayFirstName: true,
        displayLastName: true,
        displayEmail: !index,
        displayPhoneNumber: !index,
      },
      validatorConfig: {
        requireFirstName: true,
        requireLastName: true,
        requireEmail: !index,
        requirePhoneNumber: !index,
      },
      formValues,
    }));
    return this.dialogues.open(PersonalDetailsModalComponent, {
      heading: 'guest_information',
      inputs: {
        people,
        blockedDomains: this.profileHelper.getBlockedDomains(this.airlines()),
      },
    });
  }

  private askPassengers(count: number): unknown {
    const person = {
      config: {
        displayFirstName: true,
        displayLastName: true,
        displayBirthdate: true,
        displayHireDate: true,
      },
      validatorConfig: { requireFirstName: true, requireLastName: true, requireBirthdate: true },
      formValues: {},
    };
    return this.dialogues.open(PersonalDetailsModalComponent, {
      heading: 'Passengers',
      inputs: { people: Array.from({ length: count }, () => person) },
    });
  }

  /** As the flight search. */
  private askEmployee(): unknown {
    const { employeeNumber, firstName, middleName, lastName, hireDate } = this.user()!.account;
    return this.dialogues.open(PersonalDetailsModalComponent, {
      heading: 'Employee Information',
      inputs: {
        people: [
          {
            config: {
              displayEmployeeNumber: true,
              displayFirstName: true,
              displayMiddleName: true,
              displayLastName: true,
              displayHireDate: true,
              displayTravelingToggle: true,
              displayEmployeeAirline: true,
            },
            disabledInputConfig: { disabledEmployeeNumber: true, disabledHireDate: true },
            validatorConfig: {
              requireEmployeeNumber: true,
              requireFirstName: true,
              requireLastName: true,
              requireHireDate: true,
              requireTravelingToggle: true,
              requireEmployeeAirline: true,
            },
            formValues: { employeeNumber, firstName, middleName, lastName, hireDate, traveling: true },
          },
        ],
        submitText: 'update',
        employeeAirlines: this.airlines()
          .slice(0, 3)
          .map(({ code, name }) => ({ key: code, value: name })),
      },
    });
  }

  /** As the profile, which also saves what comes back. */
  private async askMember(): Promise<unknown> {
    const { config } = await firstValueFrom(this.profileService.getProfileConfig());
    this.store.dispatch(ProfileConfigActions.getProfileConfigSuccess({ response: config }));
    const flags = (kind: string, isOn: (field?: FieldConfig) => boolean | undefined) =>
      Object.fromEntries(Object.entries(rows).map(([name, row]) => [kind + row, isOn(config[name])]));

    const user = this.user()!;
    const { account } = user;
    const details = await this.dialogues.open(PersonalDetailsModalComponent, {
      heading: 'Personal Information',
      inputs: {
        people: [
          {
            config: {
              ...flags('display', (field) => field?.show),
              displayAddressComponent: config['address'].show,
            },
            disabledInputConfig: flags('disabled', (field) => !field?.enabled),
            validatorConfig: flags('require', (field) => field?.required),
            formValues: {
              ...account,
              ...this.contact(),
              birthdate: account.birthDate,
              deleted: String(account.deleted),
              address: this.address(),
            },
          },
        ],
        user,
        submitText: 'update',
        blockedDomains: this.profileHelper.getBlockedDomains(this.airlines(), account.airlineCode),
        strictPhoneValidation: true,
        isFraudUser: account.restricted,
      },
    });
    if (!details) return undefined;

    const params = user.is_partner ? this.profileHelper.removeAccentsOnObject(details[0]) : details[0];
    const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;
    return this.outcome.of(updateUser({ params: { ...params } }), updateUserSucess, updateUserFailure);
  }

  private contact() {
    const { firstName, lastName, personalEmail: email } = this.user()!.account;
    return { firstName, lastName, email, ...this.phone() };
  }

  private phone() {
    const { homePhone = '' } = this.user()!.account;
    return { countryCode: getCountryCode(homePhone) || '1', phoneNumber: getLocalPhoneNumber(homePhone) };
  }

  private address() {
    const { address: street, aptUnit, city, state, zip, country } = this.user()!.account;
    return { street, aptUnit, city, state, zip, country };
  }
}
