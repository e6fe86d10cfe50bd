import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { ProfileHelper } from '@app/account/member/profile.helper';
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
import { BookedRoomService } from '../booked-room.service';
import { areGuestsComplete, HotelGuest } from '../hotel-booking.model';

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
  private readonly blockedDomains = computed(() =>
    this.profileHelper.getBlockedDomains(this.airlines() ?? []),
  );

  async openPersonalDetailsModal(): Promise<void> {
    const people = this.guests().map((guest, index, { length }) => this.requestOf(guest, index, length > 1));
    const details = await this.dialogues.open(
      import('@app/travelers/personal-details/personal-details-modal.component').then(
        (m) => m.PersonalDetailsModalComponent,
      ),
      { heading: _('guest_information'), inputs: { people, blockedDomains: this.blockedDomains() } },
    );
    if (!details) return;
    this.guests.update((guests) =>
      guests.map((guest, index) => {
        const { firstName, lastName, personalEmail = '', countryCode, homePhone } = details[index];
        const phone = formatPhone(countryCode, `${homePhone.area}${homePhone.number}`);
        return { ...guest, firstName, lastName, email: personalEmail, phone };
      }),
    );
  }

  async showCoTravelers(): Promise<void> {
    const result = await this.dialogues.open(
      import('@app/trips/sharing/co-travelers/co-travelers-modal.component').then(
        (m) => m.CoTravelersModalComponent,
      ),
      {
        heading: _('co-travelers.title'),
        inputs: {
          newCoTravelers: this.coTravelers(),
          guests: this.guestsParam,
          fromCheckout: true,
          blockedDomains: this.blockedDomains(),
        },
      },
    );
    if (result?.newCoTravelers) this.coTravelers.set(result.newCoTravelers);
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

  private requestOf(guest: HotelGuest, index: number, isOneOfSeveral: boolean) {
    const isFirst = index === 0;
    const { firstName, lastName, email, phone } = guest;
    return {
      config: {
        title: isOneOfSeveral ? `${this.translate.instant(_('room'))} ${index + 1}` : '',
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
        countryCode: phone ? getCountryCode(phone) : '1',
        phoneNumber: phone ? getLocalPhoneNumber(phone) : '',
      },
    };
  }
}
