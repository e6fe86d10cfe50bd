/*
 * Supplies the driver for a car booking and lets the member change them in a dialogue. The driver
 * is computed from the account until something has been typed, which then replaces it as a whole.
 * Phones need the list of countries, since the account stores a calling code but the booking wants
 * a country code. If that list isn't in the store, it is requested on creation, and isPending
 * holds the checkout back until it comes or is late.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { getCountryCode, getLocalPhoneNumber } from '@app/core/phone-numbers/stored-phone';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { LastingRequest } from '@app/core/store/lasting-request';
import { answerOf } from '@app/core/store/outcome.service';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { selectAirlines, selectCountries } from '@app/core/store/shared/shared.selectors';
import { PersonalDetailsRequest } from '@app/travelers/personal-details/personal-details.model';
import { CarDriverInformation, isDriverComplete } from './car-booking.model';

const loadPersonalDetails = () =>
  import('@app/travelers/personal-details/personal-details-modal.component').then(
    (m) => m.PersonalDetailsModalComponent,
  );

/** Who drives the rented car: the member as they are on file, until they say otherwise. */
@Injectable()
export class CarDriverService {
  private readonly dialogues = inject(DialogueService);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly store = inject(Store);
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly countries = this.store.selectSignal(selectCountries);

  /**
   * Recomputes when the account or the countries arrive, so it may start out empty and fill up
   * later.
   */
  private readonly onFile = computed<CarDriverInformation>(() => {
    const account = this.account() ?? {};
    // For "1|617|5550142" this is "1", which is compared as text with the numeric codes of the
    // countries and gives "US". Where countries share a calling code, the first in the list wins.
    // Without a match the code stays empty and the driver incomplete.
    const callingCode = getCountryCode(account.homePhone);
    return {
      firstName: account.firstName ?? '',
      lastName: account.lastName ?? '',
      email: account.personalEmail ?? '',
      phoneCountryCode: this.countries().find(({ phone }) => String(phone) === callingCode)?.code ?? '',
      phoneNumber: getLocalPhoneNumber(account.homePhone),
      address: account.address ?? '',
      aptUnit: '',
      city: account.city ?? '',
      state: account.state ?? '',
      zipCode: account.zip ?? '',
      country: account.country ?? '',
    };
  });
  /**
   * Undefined means that the member hasn't changed anything. Once set, later changes to the
   * account no longer show.
   */
  private readonly typed = signal<CarDriverInformation | undefined>(undefined);
  private readonly countriesRequest = new LastingRequest(
    answerOf(CountriesActions.loadCountriesSuccess, CountriesActions.loadCountriesFailure),
  );
  /** Without the countries, whoever has a phone on file seems to have none. */
  readonly isPending = computed(() => !this.countries().length && !this.countriesRequest.isLate());
  readonly driver = computed(() => this.typed() ?? this.onFile());
  readonly isComplete = computed(() => isDriverComplete(this.driver()));

  constructor() {
    // Skipped if the countries are already in the store, where isPending is false from the start.
    if (!this.countries().length) this.countriesRequest.send(CountriesActions.loadCountries(true));
    inject(BackgroundService).fetchAhead(loadPersonalDetails);
  }

  async openPersonalDetailsModal(): Promise<void> {
    // One person goes in, so the first one to come back is the driver. A dialogue closed without
    // an answer gives the empty list, and the driver stays as they were.
    const [details] =
      (await this.dialogues.open(loadPersonalDetails(), {
        heading: _('car_checkout.driver_details_title'),
        inputs: {
          people: [this.request()],
          submitText: _('car_checkout.update_driver'),
          blockedDomains: this.profileHelper.getBlockedDomains(this.airlines() ?? []),
        },
      })) ?? [];
    if (!details) return;
    // Renamed here to the names that the booking uses; a missing email becomes empty and so leaves
    // the driver incomplete.
    const {
      homePhone,
      personalEmail: email = '',
      zip: zipCode,
      address,
      aptUnit,
      city,
      state,
      country,
    } = details;
    // Set in one go, so nobody sees a driver half old and half new. The area and the number are
    // joined: "617" and "5550142" become "6175550142".
    this.typed.set({
      // Phones set a blank behind a word that they suggest.
      firstName: details.firstName.trim(),
      lastName: details.lastName.trim(),
      email,
      phoneCountryCode: homePhone.country_alpha,
      phoneNumber: `${homePhone.area}${homePhone.number}`,
      address,
      aptUnit,
      city,
      state,
      zipCode,
      country,
    });
  }

  /**
   * Starts from the current driver, so opening the dialogue again shows what was typed last. After
   * the phone and address are taken out, the rest holds first name, last name and email.
   */
  private request(): PersonalDetailsRequest {
    const {
      phoneCountryCode,
      phoneNumber,
      address: street,
      aptUnit,
      city,
      state,
      zipCode,
      country,
      ...name
    } = this.driver();
    // The way back from country to calling code: "US" becomes "1", an unknown country an empty
    // text. State, postal code and unit aren't required, in line with isDriverComplete, which
    // would otherwise disagree with the form.
    return {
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
        requireStreet: true,
        requireCity: true,
        requireCountry: true,
      },
      formValues: {
        ...name,
        countryCode: String(this.countries().find(({ code }) => code === phoneCountryCode)?.phone ?? ''),
        phoneNumber,
        address: { street, aptUnit, city, state, zip: zipCode, country },
      },
    };
  }
}
