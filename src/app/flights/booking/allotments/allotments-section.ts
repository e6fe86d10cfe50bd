/*
 * Ties the choice of an allotment program to the fares of the checkout. `pick` opens the dialogue
 * and passes a changed id to `apply`, which tells the API and then has the booking page load
 * again, so the applied program is read from that page and not kept here. An empty id stands for
 * no program throughout.
 */
import { computed, inject } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { FailedResponse, isRefusal, reasonOf, wasNotSent } from '@app/core/http/failed-response';
import { OutcomeService } from '@app/core/store/outcome.service';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { BookingPageService } from '../booking-page.service';
import { FlightBookingService } from '../flight-booking.service';
import { CheckoutSection } from '../strategy/checkout-section';

const loadDialogue = () => import('./allotments.component').then((m) => m.AllotmentsComponent);

/** The program whose passes are used. Choosing another one brings other fares. */
export class AllotmentsSection implements CheckoutSection {
  private readonly dialogues = inject(DialogueService);
  private readonly outcomes = inject(OutcomeService);
  private readonly checkout = inject(CheckoutService);
  private readonly bookingPage = inject(BookingPageService);
  private readonly flightBookingService = inject(FlightBookingService);
  private readonly isAvailable = computed(() => !!this.bookingPage.info()?.allotmentsAvailable);

  /**
   * Only the text "false" hides the section; a switch that is missing leaves it shown.
   */
  readonly isShown = computed(
    () => this.isAvailable() && this.bookingPage.config().showAllotmentDropdown !== 'false',
  );
  readonly programs = computed(() => this.bookingPage.info()?.allotments?.allotmentsProgram ?? []);
  private readonly applied = computed(() =>
    this.isAvailable() ? this.bookingPage.info()?.allotmentsApplied : undefined,
  );
  readonly appliedId = computed(() => this.applied()?.allotmentId ?? '');
  readonly appliedProgram = computed(() => this.programs().find(({ id }) => id === this.appliedId()));

  constructor() {
    inject(BackgroundService).fetchAhead(loadDialogue);
  }

  /** Lets the member choose another one, and loads the fares that come with it. */
  async pick(): Promise<void> {
    const id = await this.dialogues.open(loadDialogue(), {
      heading: _('allotments'),
      inputs: { allotmentPrograms: this.programs(), currentAllotment: this.appliedId() },
    });
    // Undefined means that nothing was chosen, while an empty text is a choice: it gives the
    // program up.
    if (id === undefined || id === this.appliedId()) return;
    const failed = await this.checkout.waitFor(this.apply(id));
    if (failed && !this.checkout.isLeft())
      await this.checkout.tellFailure(failed.error?.error ?? reasonOf(failed.error));
  }

  /** Resolves once the fares are there again, with what has failed. */
  private async apply(id: string): Promise<FailedResponse | undefined> {
    const { toolKey, searchId, request } = this.bookingPage;
    const end = await this.outcomes.ofCall(() =>
      this.flightBookingService.applyAllotment(toolKey, searchId, id || undefined),
    );
    if (!end) return undefined;
    if (!end.failure) {
      // Takes what follows the marker: a redirect ending in "allotment_selected=12" loads the page
      // with "12". If nothing follows, or the marker is missing, the page is loaded without an
      // allotment.
      this.bookingPage.load(end.answer.redirect.split('allotment_selected=')[1] || undefined);
      await request.ended;
      return undefined;
    }
    // In these two cases the fares on the page still hold, so nothing is loaded again.
    if (isRefusal(end.failure, 'error') || wasNotSent(end.failure)) return end.failure;
    // It may have been applied all the same: only the API knows what these flights cost now.
    this.bookingPage.load();
    await request.ended;
    // Must come after the wait, as `appliedId` follows the loaded page. If "12" was asked for and
    // the page names "7", this counts as a failure without details.
    return this.appliedId() === id ? undefined : { error: null };
  }

  export() {
    return { allotmentSelected: this.applied()?.allotmentSelected ?? '' };
  }
}
