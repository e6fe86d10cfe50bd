import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { peopleOutline, shareOutline } from 'ionicons/icons';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import {
  addCoTraveler,
  addCoTravelerFailure,
  addCoTravelerSuccess,
} from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import {
  selectAirlines,
  selectCoTravelerAddPending,
  selectOpenInvitations,
} from '@app/core/store/shared/shared.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StepComponent } from '@app/core/widgets/step.component';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { HotelItinerary, isActive } from '@app/trips/hotel/hotel-itinerary.model';
import { sharingFailure } from '../sharing-failure';
import { StayMembers } from './stay-members';

const loadCoTravelers = () => import('./stay-co-travelers.component').then((m) => m.StayCoTravelersComponent);
const loadShareForm = () =>
  import('../share/hotel-share-itinerary-modal.component').then((m) => m.HotelShareItineraryModalComponent);

/** Two steps on the page of a booked stay: who travels along, and whom else to show it. */
@Component({
  selector: 'stay-sharing',
  imports: [IonSkeletonText, PAGE_PARTS, StepComponent, TranslatePipe],
  templateUrl: './stay-sharing.component.html',
  host: { class: 'steps' },
})
export class StaySharingComponent implements OnInit {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly outcome = inject(OutcomeService);
  private readonly store = inject(Store);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly isInviting = this.store.selectSignal(selectCoTravelerAddPending);
  private readonly openInvitations = this.store.selectSignal(selectOpenInvitations);
  private readonly submit = submission();

  readonly stay = input.required<HotelItinerary>();

  protected readonly members = new StayMembers();
  /** Whoever has booked the stay knows that they are on it. */
  protected readonly names = computed(() =>
    this.members
      .all()
      ?.filter(({ owner }) => !owner || this.stay().shared)
      .flatMap(({ fullName, alias, email }) => fullName || alias || email || [])
      .join(', '),
  );
  /** Whose invitation has failed, be it that of the checkout. */
  protected readonly missing = computed(() => {
    const { itineraryId, invitations = [], source } = this.openInvitations() ?? {};
    const members = this.members.all();
    const isOurs = !source && clearPropertyId(String(itineraryId)) === this.itineraryId();
    if (!members || !isOurs || this.isInviting()) return [];
    return invitations.filter(
      ({ description: invited, type }) =>
        // The link for a contact of the phone is handed on by the member.
        type !== 'PHONE' && members.every(({ email, description }) => invited !== (email ?? description)),
    );
  });
  protected readonly missingNames = computed(() =>
    this.missing()
      .map(({ alias }) => alias)
      .join(', '),
  );
  private readonly itineraryId = computed(() => clearPropertyId(this.stay().itinerary_id));

  constructor() {
    addIcons({ peopleOutline, shareOutline });
    inject(BackgroundService).fetchAhead(loadCoTravelers, loadShareForm);
  }

  ngOnInit(): void {
    void this.load();
  }

  async openCoTravelers(): Promise<void> {
    this.report('co_traveler');
    if (!this.members.all() || this.members.failure()) await this.submit(() => this.load());
    const failure = this.members.failure();
    if (failure) return void this.alertHelper.tellFailure(sharingFailure(failure));
    await this.dialogues.open(loadCoTravelers(), {
      heading: _('co-travelers.title'),
      inputs: {
        itineraryId: this.itineraryId(),
        members: this.members,
        guests: this.guests(),
        blockedDomains: this.blockedDomains(),
      },
    });
  }

  protected async share(): Promise<void> {
    this.report('hotel_share_itinerary');
    await this.dialogues.open(loadShareForm(), {
      heading: _('share_itinerary.title'),
      inputs: { itineraryId: this.itineraryId(), blockedDomains: this.blockedDomains() },
    });
    await this.load();
  }

  protected async inviteAgain(): Promise<void> {
    const params = { itineraryId: this.itineraryId(), invitations: this.missing() };
    await this.submit(async () => {
      await this.outcome.of(addCoTraveler({ params }), addCoTravelerSuccess, addCoTravelerFailure);
      await this.load();
    });
  }

  private load(): Promise<void> {
    return this.members.load(this.itineraryId());
  }

  /** Nobody joins a stay that is over, or a room that was given up. */
  private guests(): string {
    const { room_confirmations: rooms = [] } = this.stay();
    if (!isActive(this.stay())) return '';
    return rooms.map((room) => (room.local_status === 'CANCELLED' ? 0 : room.adults)).join('|');
  }

  private blockedDomains(): string[] {
    return this.profileHelper.getBlockedDomains(this.airlines() ?? []);
  }

  private report(event: string): void {
    void this.analyticsService.logEvent(event, { user_action: 'view_on_hotel_reservation' });
  }
}
