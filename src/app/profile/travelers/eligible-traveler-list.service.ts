import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { EligibleTravelersResponse } from '@app/account/member/eligible-traveler.model';
import { ProfileService } from '@app/account/member/profile.service';
import { submission } from '@app/core/forms/submission';
import { ApiError, isRefusal, reasonOf, wasNotSent } from '@app/core/http/failed-response';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OwnRequest } from '@app/core/store/own-request';

/** Whether the list shows something as done. */
type Says = (list: EligibleTravelersResponse) => boolean;

/** True once the API has a change, otherwise why it hasn't. Nothing after the end of the session. */
export type ChangeEnd = true | { reason?: string } | undefined;

/**
 * Those who travel on the member's benefits, as the API holds them, and the way for all that changes them. The device
 * keeps nothing of them: they come with their passports.
 */
@Injectable()
export class EligibleTravelerList extends OwnRequest<EligibleTravelersResponse, []> {
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();

  /** Something may have been carried out that the list doesn't show yet. */
  private isInDoubt = false;

  constructor() {
    const profileService = inject(ProfileService);
    super(() => profileService.getTravelers());
    this.send();
    onNetworkReturn(() => this.retry());
  }

  /** One change at a time. True once it is done; otherwise the member has read why not. */
  async change(attempt: () => Promise<ChangeEnd>): Promise<boolean> {
    const end = await this.submit(attempt);
    if (end && end !== true) await this.alertHelper.tellFailure(end.reason);
    return end === true;
  }

  /**
   * Sends requests side by side. If an answer gets lost, the list tells by `isDone`; what does no harm twice goes
   * without, and then nobody knows.
   */
  async attempt(requests: Observable<unknown>[], isDone?: Says): Promise<ChangeEnd> {
    if (this.isInDoubt && isDone) {
      const end = await this.lookFor(isDone);
      if (end === true || this.isInDoubt) return end;
    }
    const ends = await Promise.all(requests.map((request) => this.outcomes.ofCall(() => request)));
    if (!ends[0]) return undefined;
    const failure = ends.find((end) => end?.failure)?.failure;
    if (failure && wasNotSent(failure)) return { reason: reasonOf(failure.error) };
    if (failure && !isRefusal(failure)) return this.lookFor(isDone);
    // Also after a refusal: of two requests one may have been carried out.
    this.send();
    return failure ? { reason: this.refusalOf(failure.error) } : true;
  }

  private async lookFor(isDone?: Says): Promise<ChangeEnd> {
    this.send();
    await this.ended;
    const list = this.failure() ? undefined : this.answer();
    this.isInDoubt = !list;
    if (list && isDone?.(list)) return true;
    const reason = list && isDone ? _('network_connection_failure') : _('network_outcome_unknown');
    return { reason: this.translate.instant(reason) };
  }

  private refusalOf(error: ApiError | null): string | undefined {
    if (error?.['error'] === 'TOO_MANY_ELIGIBLE_TRAVELERS_WITH_RELATIONSHIP')
      return this.translate.instant(_('profile.travelers.to_many_relationships'));
    if (error?.['translation_key'])
      return this.translate.instant(_('rms_travelers.add_invited_traveler.email_used'));
    return reasonOf(error);
  }
}
