/*
 * The frame around the cruise deals loads a header from the CMS, which may bring a button that
 * opens the payment form in the member's skin. The header is asked for once on construction, and
 * paymentButtonConfig turns its answer into an address that can be parsed, or into nothing. The
 * arrow of the page and the back button of the device both end in goHome.
 */
import { afterNextRender, Component, computed, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, Observable, of, throwError } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { BrowserService } from '@app/core/services/browser.service';
import { isPageCovered } from '@app/core/services/uncover-page';
import { environment } from '@app/core/settings/environment';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { LastingRequest } from '@app/core/store/lasting-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StoryblokService } from '@app/cruises/cms/storyblok.service';
import { CruisesStoryblokComponent } from '@app/cruises/deals/cruises-storyblok.component';

/** As editors keep it. Any part may be missing. */
interface CruisesHeader {
  /**
   * Only the first block and its first button are read; further ones have no effect.
   */
  content?: { payment_form_button?: { link?: { url?: string }; label?: string }[] }[];
}

/** Cruise deals, the search for others, and the way to pay for what is booked. */
@Component({
  selector: 'cruises-story-blok-render',
  imports: [CruisesStoryblokComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './cruises.page.html',
  styleUrl: './cruises.page.scss',
})
export class CruisesStoryBlokRenderComponent {
  private readonly browserService = inject(BrowserService);
  private readonly member = inject(Store).selectSignal(selectMember);
  private readonly nav = inject(NavController);
  private readonly storyblokService = inject(StoryblokService);
  /**
   * It can't be read before the view is rendered, which is why the constructor waits for
   * afterNextRender.
   */
  private readonly arrow = viewChild.required(IonBackButton);

  private readonly destroyRef = inject(DestroyRef);
  /**
   * The DestroyRef is handed over below because this function runs when the request is sent, and
   * takeUntilDestroyed finds none by itself outside an injection context.
   */
  private readonly header = new LastingRequest(() => {
    const { version } = environment.storyblok;
    return this.storyblokService.getStory<CruisesHeader>('cruises/config/header', { version }).pipe(
      takeUntilDestroyed(this.destroyRef),
      // There is none, and asking again brings none.
      catchError((failure) => (failure.status === 404 ? of(undefined) : throwError(() => failure))),
    );
  });
  /**
   * No answer yet, a missing part and an empty address all end as undefined, so openPaymentForm
   * gets only what new URL accepts.
   */
  protected readonly paymentButtonConfig = computed(() => {
    const button = this.header.answer()?.story?.content?.content?.[0]?.payment_form_button?.[0];
    const url = button?.link?.url ?? '';
    return URL.canParse(url) ? { url, label: button?.label } : undefined;
  });

  constructor() {
    this.header.send();
    // Whatever page came before, both ways back lead home.
    afterNextRender(() => (this.arrow().onClick = () => this.goHome()));
    const { backButton } = inject(Platform);
    // The subscription is returned as the teardown, so the handler leaves the back button as soon
    // as nobody listens to the presses.
    const presses$ = new Observable<void>((presses) =>
      backButton.subscribeWithPriority(1, () => presses.next()),
    );
    // While something covers the page, a press does not lead home.
    whileShown(presses$).subscribe(() => isPageCovered() || this.goHome());
  }

  protected openPaymentForm(address: string): void {
    const { cruises, voyages } = environment.cruiseExternalUrls;
    // Unlike in memberCruises, member_id decides here and not the discount of the airline.
    const { skin } = this.member()?.member_id ? cruises : voyages;
    const url = new URL(address);
    // The text is extended rather than set through searchParams, which would write the whole query
    // anew and turn "a%20b" into "a+b". So "?agency=a%20b#card" becomes
    // "?agency=a%20b&skin=583#card".
    url.search += `${url.search ? '&' : '?'}skin=${skin}`;
    void this.browserService.openUrl(url.href);
  }

  private goHome(): void {
    void this.nav.navigateBack('/tabs/home');
  }
}
