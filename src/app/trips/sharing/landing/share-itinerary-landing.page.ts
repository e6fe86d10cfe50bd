/*
 * Takes the share code from the link and decides where to go: home without a code, to the login
 * for a visitor, or through join for a member. Joining adds the member to the stay and then opens
 * it. If the call fails, the page stays and keeps the failure for its template, and join can be
 * called again.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { takeOpenedPage } from '@app/account/guards/opened-page';
import { submission } from '@app/core/forms/submission';
import { FailedResponse, isRefusal } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';
import { removeLocal } from '@app/core/phone/local-storage';
import { RootPageService } from '@app/core/services/root-page.service';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { ShareItineraryService } from '@app/core/store/shared/co-travelers/share-itinerary.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { sharingFailure } from '../sharing-failure';

/** Where the link of a shared stay leads. The stay takes its place; only a link that is dead keeps it open. */
@Component({
  selector: 'orvo-share-itinerary',
  imports: [NoContentComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './share-itinerary-landing.page.html',
})
export class ShareItineraryLandingComponent {
  private readonly router = inject(Router);
  private readonly rootPage = inject(RootPageService);
  private readonly outcomes = inject(OutcomeService);
  private readonly shareItineraryService = inject(ShareItineraryService);
  private readonly isMember = inject(Store).selectSignal(selectIsLoggedIn);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly submit = submission();
  /**
   * The code may come under either name.
   */
  private readonly shareCode: string | undefined = this.params['shareCode'] ?? this.params['share_code'];

  protected readonly failure = signal<FailedResponse | undefined>(undefined);
  /**
   * A template reaches only the members of its class, so the function is made one.
   */
  protected readonly isRefusal = isRefusal;

  /**
   * Ionic calls this whenever the page is entered, also when it was kept and the constructor does
   * not run again.
   */
  ionViewWillEnter(): void {
    // Cleared before the ways part, so it is done on all three.
    removeLocal('share_code');
    // Nor does an earlier link lead away from the stay.
    takeOpenedPage();
    const { shareCode } = this;
    if (!shareCode) this.goHome();
    else if (this.isMember()) void this.join(shareCode);
    else this.open('/login', { shareCode });
  }

  /**
   * The default serves a call without an argument. It can count on a code, as without one the page
   * has led home already.
   */
  protected async join(shareCode = this.shareCode!): Promise<void> {
    // An earlier failure goes before the new try.
    this.failure.set(undefined);
    const end = await this.submit(() =>
      this.outcomes.ofCall(() => this.shareItineraryService.addMemberToItinerary(shareCode)),
    );
    this.failure.set(end?.failure);
    // Without an answer there is no stay to open, so the page remains.
    if (!end?.answer) return;
    const { itineraryId, owner } = end.answer.data;
    // An owner who follows the link of their own stay gets fromShareItinerary as false.
    this.open('/trips/hotels/itinerary', { itineraryId, fromShareItinerary: !owner });
  }

  protected reasonOf(failure: FailedResponse): string {
    // Empty words must fall back too, which ?? would not do.
    return plainWords(sharingFailure(failure)) || 'generic_error';
  }

  protected goHome(): void {
    this.rootPage.open('/tabs/home');
  }

  private open(page: string, params: object): void {
    // The object behind the path becomes matrix parameters, as in '/login;shareCode=...'. The
    // entry in the history is replaced, so that going back does not land here and join once more.
    void this.router.navigate([page, params], { replaceUrl: true });
  }
}
