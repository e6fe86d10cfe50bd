/*
 * Shows who travels on the member's benefits, lets the member add or edit a traveler in a modal,
 * and submits the list after a confirmation. The list's state sits in one EligibleTravelerList
 * that the component provides, so it is created and destroyed with the page. The error reason and
 * the open period are derived from its signals, and the modal receives the same instance, so both
 * work on one state.
 */
import { Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, createOutline } from 'ionicons/icons';
import { ProfileService } from '@app/account/member/profile.service';
import { InvitedTravelerStatus, TravelerStatus } from '@app/account/member/traveler-status.model';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { CapitalLetterPipe } from '@app/core/widgets/capital-letter.pipe';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { EligibleTravelerList } from './eligible-traveler-list.service';
import { EligibleTravelerSkeletonComponent } from './eligible-traveler-skeleton.component';

/**
 * A function, so that the modal's code is loaded on demand. The constructor hands it to fetchAhead
 * and open calls it again, which needs no second download once the module is there.
 */
const loadModal = () =>
  import('./eligible-traveler-modal.component').then((m) => m.EligibleTravelerModalComponent);

/** What else the airline may call it shows as it is. */
const states: Partial<Record<string, { text: string; badge: string }>> = {
  [TravelerStatus.ACTIVE]: { text: _('eligible_traveler.active_status'), badge: 'success' },
  [TravelerStatus.INACTIVE]: { text: _('eligible_traveler.inactive_status'), badge: '' },
};

/** Who travels on the member's benefits. */
@Component({
  selector: 'eligible-travelers',
  imports: [CapitalLetterPipe, EligibleTravelerSkeletonComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './eligible-travelers.page.html',
  styleUrl: './eligible-travelers.page.scss',
  providers: [EligibleTravelerList],
})
export class EligibleTravelersPageComponent {
  protected readonly list = inject(EligibleTravelerList);
  private readonly profileService = inject(ProfileService);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly member = inject(Store).selectSignal(selectMember);

  /**
   * The two listed statuses carry a translation key as their text, the fallback carries the raw
   * status, so whatever shows the text has to cope with both.
   */
  protected readonly stateOf = (status = '') => states[status] ?? { text: status, badge: 'warning' };
  protected readonly deleted = InvitedTravelerStatus.DELETED;
  protected readonly reason = computed(() => reasonOf(this.list.failure()?.error));
  /** As long as the list is here. */
  protected readonly isPeriodActive = computed(
    () => !this.list.pending() && !this.list.failure() && !!this.list.answer()?.is_in_open_enrollment,
  );
  /** The member's airline puts travelers into groups, and adds them itself. */
  protected readonly hasBasicGroup = computed(() => {
    // Without a value for this key the empty object keeps the destructuring from throwing, and the
    // answer is false.
    const { airlines } = (this.remoteConfig.json('flightsShowGrupoBasico') ?? {}) as { airlines?: string[] };
    return !!airlines?.includes(this.member()?.airline_code ?? '');
  });

  constructor() {
    addIcons({ addOutline, createOutline });
    void this.remoteConfig.fetchAndActivate();
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Eligible Travelers');
    inject(BackgroundService).fetchAhead(loadModal);
  }

  /**
   * No id means adding, an id means editing. The group flag is read once, at opening, so the modal
   * gets a plain boolean that does not follow later changes.
   */
  protected open(travelerId = ''): void {
    void this.dialogues.open(loadModal(), {
      heading: travelerId ? _('edit_traveler') : _('add_traveler'),
      inputs: { list: this.list, travelerId, hasBasicGroup: this.hasBasicGroup() },
    });
  }

  protected async submit(): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('eligible_traveler.submit_title'),
      message: _('eligible_traveler.submit_text'),
      no: _('no'),
      yes: _('yes'),
    });
    if (!isSure) return;
    const requests = [this.profileService.submitTravelerList()];
    // The predicate holds for a list that is no longer in open enrollment, the same flag that
    // turns isPeriodActive off.
    await this.list.change(() => this.list.attempt(requests, (list) => !list.is_in_open_enrollment));
  }
}
