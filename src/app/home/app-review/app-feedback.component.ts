/*
 * Gathers ticked areas and a comment, adds the stars, the member and facts about the phone, and
 * posts them as one `AppFeedback`. `submit` does the reading and the posting inside one `send`,
 * and goes on only if that ended without a failure. Then it records a review through the store,
 * shows thanks and closes the dialogue with true, which tells the opener that the feedback has
 * gone out. The ticks live in a set that is read at the moment of sending.
 */
import { Component, inject, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { submission } from '@app/core/forms/submission';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { FeedbackService } from '@app/core/services/feedback.service';
import { postAppReview } from '@app/core/store/shared/app-review/app-review.actions';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AppFeedback } from './app-feedback';

interface Area {
  /** As the API knows it. */
  value: string;
  /**
   * A translation key. The `_` around it marks it for tools that extract keys, and changes nothing
   * in the text.
   */
  label: string;
}

/** Asks who gave few stars what is to be improved. It gives true once that is sent; until then all of it stays. */
@Component({
  selector: 'orvo-app-feedback',
  imports: [IonCheckbox, IonTextarea, PAGE_PARTS, TranslatePipe],
  templateUrl: './app-feedback.component.html',
  styles: `
    h2 {
      margin-top: 24px;
    }

    .fields {
      margin-top: 12px;
    }
  `,
})
export class AppFeedbackComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly feedbackService = inject(FeedbackService);
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly appInfo = inject(AppInfoService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly send = submission();

  readonly stars = input(1);

  /**
   * The order here is also the order in which the areas are sent. The values are joined with
   * commas later, so a value must not contain one.
   */
  protected readonly areas: readonly Area[] = [
    { value: 'Flights', label: _('flights.flights') },
    { value: 'Check Loads', label: _('app_review.checking_loads') },
    { value: 'Hotels & All Inclusive', label: _('hotels_and_all_inclusive') },
    { value: 'Cars', label: _('cars') },
    { value: 'Cruises', label: _('cruise') },
    { value: 'App Experience', label: _('app_review.app_experience') },
    { value: 'Customer Support', label: _('app_review.customer_support') },
  ];
  /**
   * Holds the objects of `areas` themselves. `has` compares by identity, so a copy of an area
   * would not be found.
   */
  private readonly ticked = new Set<Area>();

  readonly dismiss = dismissal<boolean>();

  constructor() {
    addIcons({ close });
  }

  protected onChangeItem(isTicked: boolean, area: Area): void {
    if (isTicked) this.ticked.add(area);
    else this.ticked.delete(area);
  }

  protected async submit(comments: string): Promise<void> {
    // The phone is read inside the callback as well, so the body is complete before `post` is
    // called.
    const end = await this.send(async () => {
      const feedback = await this.feedback(comments);
      return this.outcomes.ofCall(() => this.feedbackService.post(feedback));
    });
    // Without a good end nothing is recorded and the dialogue stays open, with its ticks, for
    // another try.
    if (!end || end.failure) return;
    this.store.dispatch(postAppReview());
    // Not awaited, so that the toast does not hold back the closing.
    void this.thank();
    await this.dismiss(true);
  }

  private async feedback(comments: string): Promise<AppFeedback> {
    // Both are read side by side. If one of them rejects, no feedback is built and nothing is
    // posted.
    const [device, appVersion] = await Promise.all([this.deviceInfo.read(), this.appInfo.version()]);
    // Filtering the list, not spreading the set, keeps the order of the list: ticking Cars and
    // then Flights gives "Flights", "Cars".
    const areasToImprove = this.areas.filter((area) => this.ticked.has(area)).map(({ value }) => value);
    return new AppFeedback(
      { stars: this.stars(), comments, areasToImprove },
      this.user(),
      device,
      appVersion,
    );
  }

  private thank(): Promise<void> {
    // `instant` looks in the translations already loaded, and gives the key back if there is none.
    const header = this.translate.instant(_('app_review.thank_you'));
    const message = this.translate.instant(_('app_review.thanks_for_feedback'));
    return this.alertHelper.presentToast(`<b>${header}</b><br>${message}`, '', '', 10_000);
  }
}
