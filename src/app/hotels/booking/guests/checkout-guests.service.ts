import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import {
  formatPhone,
  getCountryCode,
  getLocalPhoneNumber,
  isComplete,
} from '@app/core/phone-numbers/stored-phone';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { parseGuestsParam } from '@app/hotels/search/guests-param.model';
import { PersonalDetailsRequest } from '@app/travelers/personal-details/personal-details.model';
import { BookedRoomService } from '../booked-room.service';
import { areGuestsComplete, HotelGuest } from '../hotel-booking.model';

const loadPersonalDetails = () =>
  import('@app/travelers/personal-details/personal-details-modal.component').then(
    (m) => m.PersonalDetailsModalComponent,
  );
const loadCoTravelers = () =>
  import('@app/trips/sharing/co-travelers/co-travelers-modal.component').then(
    (m) => m.CoTravelersModalComponent,
  );

/** In whose name each room is booked, and who travels along. */
@Injectable()
export class CheckoutGuestsService {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly store = inject(Store);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly guestsParam = inject(BookedRoomService).params['guests[]'];

  /** By room. Each begins with the member. */
  readonly guests = signal(this.memberInEachRoom());
  readonly isComplete = computed(() => areGuestsComplete(this.guests()));
  readonly coTravelers = signal<CoTravelerInvitation[]>([]);
  readonly coTravelerNames = computed(() =>
    this.coTravelers()
      .map(({ alias }) => alias)
      .join(', '),
  );

  constructor() {
    inject(BackgroundService).fetchAhead(loadPersonalDetails, loadCoTravelers);
  }

  async openPersonalDetailsModal(): Promise<void> {
    const details = await this.dialogues.open(loadPersonalDetails(), {
      heading: _('guest_information'),
      inputs: {
        people: this.guests().map((guest, index) => this.requestOf(guest, index)),
        blockedDomains: this.profileHelper.getBlockedDomains(this.airlines() ?? []),
      },
    });
    if (!details) return;
    this.guests.update((guests) =>
      guests.map((guest, index) => {
        const { firstName, lastName, personalEmail: email = '', countryCode, homePhone } = details[index];
        return {
          ...guest,
          // Phones set a blank behind a word that they suggest. With it no similar booking would be found.
          firstName: firstName.trim(),
          lastName: lastName.trim(),
          email,
          phone: formatPhone(countryCode, `${homePhone.area}${homePhone.number}`),
        };
      }),
    );
  }

  async showCoTravelers(): Promise<void> {
    const result = await this.dialogues.open(loadCoTravelers(), {
      heading: _('co-travelers.title'),
      inputs: {
        newCoTravelers: this.coTravelers(),
        guests: this.guestsParam,
      },
    });
    if (result) this.coTravelers.set(result.newCoTravelers);
  }

  private memberInEachRoom(): HotelGuest[] {
    const {
      firstName = '',
      lastName = '',
      personalEmail: email = '',
      homePhone,
    } = this.store.selectSignal(selectAccount)() ?? {};
    const phone = homePhone && isComplete(homePhone) ? homePhone : '';
    return parseGuestsParam(this.guestsParam).map(({ adults, childrenAges }) => ({
      firstName,
      lastName,
      email,
      phone,
      adults,
      children: childrenAges.map(Number),
    }));
  }

  /** The hotel turns to the first guest: only that one needs an address and a phone. */
  private requestOf(
    { firstName, lastName, email, phone }: HotelGuest,
    index: number,
  ): PersonalDetailsRequest {
    const isFirst = index === 0;
    const isAlone = this.guests().length === 1;
    return {
      config: {
        title: isAlone ? '' : `${this.translate.instant(_('room'))} ${index + 1}`,
        displayFirstName: true,
        displayLastName: true,
        displayEmail: isFirst,
        displayPhoneNumber: isFirst,
      },
      validatorConfig: {
        requireFirstName: true,
        requireLastName: true,
        requireEmail: isFirst,
        requirePhoneNumber: isFirst,
      },
      formValues: {
        firstName,
        lastName,
        email,
        countryCode: getCountryCode(phone) || '1',
        phoneNumber: getLocalPhoneNumber(phone),
      },
    };
  }
}
