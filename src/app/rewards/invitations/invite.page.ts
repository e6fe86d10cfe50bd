/*
 * Shows the member's invitation and lets it be shared, copied or scanned. Each time the page is
 * shown it asks for the invite code and the content. The link follows from the code and the
 * member's name, and the actions get that link handed in. When the network returns, both requests
 * get a chance to be repeated. Sharing falls back to copying, and each success is reported to two
 * services.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { _, translate, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown } from '@app/core/pages/while-shown';
import { ShareService } from '@app/core/phone/share.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { CopyHelper } from '@app/core/services/copy.helper';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { invitationLink } from './invitation-link';
import { InviteContentService } from './invite-content.service';
import { InviteFriendService } from './invite-friend.service';
import { QrCodeComponent } from './qr-code.component';

/**
 * Used both for fetching ahead and for opening the dialogue, so the two ask for the same import.
 */
const loadTerms = () => import('@app/core/widgets/text-modal.component').then((m) => m.TextModalComponent);

/** The member's invitation as a link and a code to scan. */
@Component({
  selector: 'orvo-invite',
  imports: [
    IonRouterLink,
    IonSkeletonText,
    IonSpinner,
    PAGE_PARTS,
    PictureDirective,
    QrCodeComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './invite.page.html',
  styleUrl: './invite.page.scss',
  providers: [InviteContentService],
  host: { class: 'form-page' },
})
export class InvitePageComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly inviteFriends = inject(InviteFriendService);
  private readonly shareService = inject(ShareService);
  private readonly copyHelper = inject(CopyHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  protected readonly content = inject(InviteContentService);

  private readonly account = this.store.selectSignal(selectAccount);
  private readonly aFriend = translate(_('invite_friends.a_friend'));
  /**
   * Missing parts drop out before the join: a first name alone gives "Ana" without a space behind
   * it. With neither part, the translated words for a friend take the place of the name.
   */
  private readonly name = computed(() => {
    const { firstName, lastName } = this.account() ?? {};
    return [firstName, lastName].filter(Boolean).join(' ') || this.aFriend();
  });

  protected readonly code = new OwnRequest(() => this.inviteFriends.getInviteCode()).beginWith('invite code');
  /**
   * Holds no link until the code has come. Afterwards it is built anew whenever the name or the
   * code changes, so an account that arrives late still gets into the link.
   */
  protected readonly link = computed(() => {
    const answer = this.code.answer();
    return answer && invitationLink(this.name(), answer.code);
  });

  /**
   * Signal effects and `inject` need the injection context, so this is set up here and not in a
   * later hook.
   */
  constructor() {
    inject(BackgroundService).fetchAhead(() => import('./past-invites.page'), loadTerms);
    const isShown = isPageShown();
    // `untracked` leaves `isShown` as the only trigger. Otherwise signals that are read while the
    // requests are sent would count as dependencies too, and their changes could send everything
    // again.
    effect(() => isShown() && untracked(() => this.refresh()));
    onNetworkReturn(() => {
      this.code.retry();
      this.content.retry();
    });
  }

  /**
   * There are three ways out: "shared" is reported, an empty result falls back to copying the
   * link, and any other result ends quietly.
   */
  protected async share(link: string): Promise<void> {
    const end = await this.shareService.share({
      title: `${this.name()} ${this.translate.instant('invite_friends.join_title')}`,
      text: `${this.content.message()} ${link}`,
      dialogTitle: this.translate.instant('invite_friends.join_dialog_title'),
    });
    if (end === 'shared') this.report('Share');
    if (!end) await this.copy(link);
  }

  /**
   * Also runs as the fallback of `share`, and is then reported as a copy. If copying fails,
   * neither a report nor a toast follows.
   */
  protected async copy(link: string): Promise<void> {
    if (!(await this.copyHelper.copy(link, this.content.copyText()))) return;
    this.report('Copy');
    await this.alertHelper.presentToast(this.translate.instant('invite_friends.link_copied'), '', '', 2500);
  }

  protected showTerms(): void {
    // The terms are read once, at this moment. An amount that changes later doesn't reach a
    // dialogue that is already open.
    void this.dialogues.open(loadTerms(), {
      heading: _('terms_and_conditions'),
      inputs: { content: this.content.terms() },
    });
  }

  /**
   * Code and content load side by side, and neither waits for the other.
   */
  private refresh(): void {
    void this.smartlookHelper.customEvent('IAF page view');
    this.code.send();
    void this.content.load();
  }

  /**
   * The word becomes part of both reports, as "Share_Link" in one and "Share Link" in the other.
   * Renaming it changes what both services count.
   */
  private report(way: 'Share' | 'Copy'): void {
    void this.analyticsService.logEvent('invite_a_friend', { method: `${way}_Link` });
    void this.smartlookHelper.customEvent('IAF button click', { typeOfInvite: `${way} Link` });
  }
}
