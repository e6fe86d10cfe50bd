import { computed, inject } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { BookingPageService } from '../booking-page.service';
import { CheckoutSection } from '../strategy/checkout-section';
import * as AllotmentActions from './allotment.actions';

/** The program whose passes are used. Choosing another one brings other fares. */
export class AllotmentsSection implements CheckoutSection {
  private readonly dialogues = inject(DialogueService);
  private readonly outcomes = inject(OutcomeService);
  private readonly checkout = inject(CheckoutService);
  private readonly bookingPage = inject(BookingPageService);
  private readonly isAvailable = computed(() => !!this.bookingPage.info()?.allotmentsAvailable);

  readonly isShown = computed(
    () => this.isAvailable() && this.bookingPage.config().showAllotmentDropdown !== 'false',
  );
  readonly programs = computed(() => this.bookingPage.info()?.allotments?.allotmentsProgram ?? []);
  private readonly applied = computed(() =>
    this.isAvailable() ? this.bookingPage.info()?.allotmentsApplied : undefined,
  );
  readonly appliedId = computed(() => this.applied()?.allotmentId ?? '');
  readonly appliedProgram = computed(() => this.programs().find(({ id }) => id === this.appliedId()));

  /** Lets the member choose another one, and loads the fares that come with it. */
  async pick(): Promise<void> {
    const id = await this.dialogues.open(
      import('./allotments.component').then((m) => m.AllotmentsComponent),
      {
        heading: _('allotments'),
        inputs: { allotmentPrograms: this.programs(), currentAllotment: this.appliedId() },
      },
    );
    if (id !== undefined && id !== this.appliedId()) await this.apply(id);
  }

  private async apply(id: string): Promise<void> {
    const { toolKey: toolkey, searchId } = this.bookingPage;
    const { applyAllotment, applyAllotmentSuccess, applyAllotmentFailure } = AllotmentActions;
    const end = await this.checkout.waitFor(
      this.outcomes.of(
        applyAllotment({ toolkey, searchId, params: id || undefined }),
        applyAllotmentSuccess,
        applyAllotmentFailure,
      ),
    );
    if (end?.type === applyAllotmentSuccess.type)
      this.bookingPage.load(end.data.redirect.split('allotment_selected=')[1]);
    else if (end) await this.checkout.tellFailure(end.error?.error);
  }

  export() {
    return { allotmentSelected: this.applied()?.allotmentSelected ?? '' };
  }
}
