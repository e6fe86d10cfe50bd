/*
 * Shows who is on a booked stay and opens the dialogues for changing that and for mailing the
 * link. One `StayMembers` is made here from the id and the guests of the stay, loaded on init and
 * handed to both dialogues, so a change made in them appears here as well. People whose invitation
 * failed are named apart and can be invited again in one go.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { peopleOutline, shareOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StepComponent } from '@app/core/widgets/step.component';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { HotelItinerary, isActive, isCancelled } from '@app/trips/hotel/hotel-itinerary.model';
import { sharingFailure } from '../sharing-failure';
import { StayMembers } from './stay-members';

/**
 * Functions, so that the code is fetched on call. The constructor passes them on to be fetched
 * ahead; opening a dialogue calls them again and gets the same module.
 */
const loadCoTravelers = () => import('./stay-co-travelers.component').then((m) => m.StayCoTravelersComponent);
const loadShareForm = () =>
  import('../share/hotel-share-itinerary-modal.component').then((m) => m.HotelShareItineraryModalComponent);

/** Two steps on the page of a booked stay: who travels along, and whom else to show it. */
@Component({
  selector: 'stay-sharing',
  imports: [IonSkeletonText, PAGE_PARTS, StepComponent, TranslatePipe],
  templateUrl: './stay-sharing.component.html',
  styles: `
    button:disabled {
      color: var(--orvo-text-3);
    }
  `,
  host: { class: 'steps' },
})
export class StaySharingComponent implements OnInit {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly submit = submission();

  readonly stay = input.required<HotelItinerary>();
  /** It can only be read. */
  readonly isLocked = input(false);

  private readonly itineraryId = computed(() => clearPropertyId(this.stay().itinerary_id));
  /** Nobody joins a stay that is over, or a room that was given up. */
  private readonly guests = computed(() => {
    const { room_confirmations: rooms = [] } = this.stay();
    // One number of adults for each room, in their order: rooms of 2 and 1 give "2|1". A cancelled
    // room stays in as 0, "2|0", because leaving it out would shift the rooms behind it. Children
    // are not counted.
    return isActive(this.stay()) ? rooms.map((room) => (isCancelled(room) ? 0 : room.adults)).join('|') : '';
  });
  /**
   * Has to stand below the two signals it takes, as fields are set in order, and in an
   * initialiser, as it injects. It gets the signals and not their values, since `stay` is not set
   * yet at this point.
   */
  protected readonly members = new StayMembers(this.itineraryId, this.guests);
  /** Whoever has booked the stay knows that they are on it. */
  protected readonly names = computed(() =>
    this.members
      .all()
      ?.filter(({ owner }) => !owner || this.stay().shared)
      .flatMap(({ fullName, alias, email }) => fullName || alias || email || [])
      .join(', '),
  );
  protected readonly missingNames = computed(() =>
    this.members
      .missing()
      .map(({ alias }) => alias)
      .join(', '),
  );

  constructor() {
    addIcons({ peopleOutline, shareOutline });
    inject(BackgroundService).fetchAhead(loadCoTravelers, loadShareForm);
  }

  ngOnInit(): void {
    // Not in the constructor: loading reads the itinerary id, and a required input throws when it
    // is read before it is set.
    void this.members.load();
  }

  /**
   * With members at hand the dialogue opens at once while they are read again in the background.
   * Without them it waits for the load.
   */
  async openCoTravelers(): Promise<void> {
    this.report('co_traveler');
    // Those from before can be read meanwhile.
    if (this.members.all()) this.members.request.retry();
    else await this.submit(() => this.members.load());
    const failure = this.members.request.failure();
    // A failure is told only if there is nobody to show. With older members the dialogue opens all
    // the same.
    if (failure && !this.members.all()) return void this.alertHelper.tellFailure(sharingFailure(failure));
    await this.dialogues.open(loadCoTravelers(), {
      heading: _('co-travelers.title'),
      inputs: { members: this.members },
    });
  }

  protected async share(): Promise<void> {
    this.report('hotel_share_itinerary');
    await this.dialogues.open(loadShareForm(), {
      heading: _('share_itinerary.title'),
      inputs: { members: this.members },
    });
  }

  protected inviteAgain(): void {
    // `missing` is read when the callback runs, so it leaves out people who are on the stay by
    // then or have no place any more.
    void this.submit(() => this.members.invite(this.members.missing()));
  }

  private report(event: string): void {
    void this.analyticsService.logEvent(event, { user_action: 'view_on_hotel_reservation' });
  }
}
