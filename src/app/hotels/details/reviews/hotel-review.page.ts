/*
 * Loads the stay named in the link, takes a thumb and a text, and posts them as a review. The stay
 * must have arrived before anything can be sent, since the review carries the itinerary id of the
 * loaded record. The vendor, however, is read from the id in the link. A success ends at the home
 * tab, a failure is told and the page stays open, and a member who has left meanwhile sees
 * neither.
 */
import { Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { thumbsDown, thumbsDownOutline, thumbsUp, thumbsUpOutline } from 'ionicons/icons';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { submission } from '@app/core/forms/submission';
import { TextAreaComponent } from '@app/core/forms/text-area.component';
import { ApiError, reasonOf } from '@app/core/http/failed-response';
import { loadingWhile } from '@app/core/pages/loading-while';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { StayPictureComponent } from '@app/hotels/card/stay-picture.component';
import { ReservationsService } from '@app/trips/reservations.service';
import { HotelReviewsService } from './hotel-reviews.service';
import { LimitMaxLengthDirective } from './limit-max-length.directive';

const DESCRIPTION_MAX_LENGTH = 350;

/** Where a member says how a stay was. A mail leads here. */
@Component({
  selector: 'orvo-hotel-review',
  imports: [
    ErrorDisplayComponent,
    LimitMaxLengthDirective,
    PAGE_PARTS,
    ReactiveFormsModule,
    StayPictureComponent,
    TextAreaComponent,
    TranslatePipe,
  ],
  templateUrl: './hotel-review.page.html',
  styleUrl: './hotel-review.page.scss',
  host: { class: 'form-page' },
})
export class HotelReviewPageComponent {
  private readonly outcomes = inject(OutcomeService);
  private readonly reviewsService = inject(HotelReviewsService);
  private readonly reservationsService = inject(ReservationsService);
  private readonly rootPage = inject(RootPageService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly send = submission();
  private readonly isShown = isPageShown();

  /**
   * A link with "itineraryId-1" gives "1". Without the parameter this stays undefined, no request
   * is sent and the page remains without a stay.
   */
  private readonly itineraryId: string | undefined = inject(ActivatedRoute).snapshot.params[
    'itinerary_id'
  ]?.replace('itineraryId-', '');
  private readonly stayRequest = new OwnRequest((id: string) =>
    this.reservationsService.getHotelReservation(id),
  );
  protected readonly stay = this.stayRequest.answer;

  protected readonly maxLength = DESCRIPTION_MAX_LENGTH;
  /**
   * The thumb starts as null, so that the member has to choose. A thumb down is false, which
   * Validators.required accepts as a value.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    thumbUp: [null as boolean | null, Validators.required],
    description: ['', [Validators.required, Validators.maxLength(DESCRIPTION_MAX_LENGTH)]],
  });
  protected readonly thumbs = [
    { isUp: true, icon: 'thumbs-up', label: _('hotel_review.liked') },
    { isUp: false, icon: 'thumbs-down', label: _('hotel_review.disliked') },
  ];

  constructor() {
    addIcons({ thumbsDown, thumbsDownOutline, thumbsUp, thumbsUpOutline });
    // A request may outlast the visit, so the loading sign is tied to the page being shown as
    // well.
    loadingWhile(() => this.isShown() && this.stayRequest.pending());

    const { itineraryId } = this;
    if (itineraryId) this.stayRequest.send(itineraryId);
    // Asks again for a stay that could not be loaded while the network was away.
    onNetworkReturn(() => this.stayRequest.retry());
  }

  protected async submit(): Promise<void> {
    const stay = this.stay();
    // Without a stay there is no itinerary id to send, so the button does nothing.
    if (!stay) return;
    const { description, thumbUp } = this.form.getRawValue();
    // The id is certain here, as a stay can have arrived only if the constructor had one to ask
    // for. From "EPS:PKG:77:8" the slices below take "EPS" as the key and, from position 8 on,
    // "77:8" as the id. They count characters, so the key must have three letters and the part
    // after it too.
    const vendorForm = clearPropertyId(this.itineraryId!);
    const review = {
      description,
      thumbUp: !!thumbUp,
      itineraryId: stay.itinerary_id,
      vendorKey: vendorForm.slice(0, 3),
      vendorId: vendorForm.slice(8),
    };
    // The outcome comes back as a value, with the failure in it, and so needs no catch. The form
    // goes along with the call to submission().
    const end = await this.send(
      () => this.outcomes.ofCall(() => this.reviewsService.post(review)),
      this.form,
    );
    // A link may have led elsewhere meanwhile.
    if (!end || !this.isShown()) return;
    if (!end.failure) {
      // Not awaited, so the page closes at once and the toast stays for its 2.5 seconds over the
      // home tab.
      void this.alertHelper.presentToast(this.translate.instant('hotel_review.create_success'), '', '', 2500);
      this.close();
    } else {
      const error: ApiError | string | null = end.failure.error;
      // For { error_code: 'TooEarly', error_description: 'Wait' } the reason is "TooEarly".
      // Without a code reasonOf() finds one, here "Wait", and for an empty body it is undefined.
      const reason = typeof error === 'string' ? error : (error?.error_code ?? reasonOf(error));
      await this.alertHelper.tellFailure(reason);
    }
  }

  /**
   * Leads to the home tab whatever page came before, both from the button and after a review was
   * sent.
   */
  protected close(): void {
    this.rootPage.open('/tabs/home');
  }
}
