import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  Navigation,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  Router,
} from '@angular/router';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isBehindQuestion } from '@app/core/services/close-overlays';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { endedSessions } from '@app/core/store/persistence/logout-reset';

/**
 * The guards of a route run together, and several may have something to ask. Whoever asks through here asks
 * alone: while one dialogue is open, the others are left out. Their turn comes, because a dialogue that has
 * settled its matter repeats the navigation that a guard has refused, and with it all the guards.
 */
@Injectable({ providedIn: 'root' })
export class GuardDialogues {
  private readonly router = inject(Router);
  private readonly rootPage = inject(RootPageService);
  private readonly dialogues = inject(DialogueService);
  private readonly loadingHelper = inject(LoadingHelper);
  private isOpen = false;
  /** Where the member wanted to go last, if a guard said no. */
  private refused?: Navigation | null;

  constructor() {
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationEnd) this.refused = undefined;
      if (event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected) {
        this.refused = this.router.currentNavigation();
      }
    });
  }

  /** A guard has just kept the member from the home tab. */
  get isHomeClosed(): boolean {
    return !!this.refusedUrl?.startsWith('/tabs/home');
  }

  private get refusedUrl(): string | undefined {
    return this.refused?.finalUrl?.toString();
  }

  /** `dialogue` opens it and resolves once it has closed: with true when what the guard missed is there. */
  async ask(dialogue: () => Promise<boolean>): Promise<void> {
    if (this.isOpen) return;
    this.isOpen = true;
    let isSettled = false;
    try {
      isSettled = await dialogue();
    } finally {
      this.isOpen = false;
      // Its code may have been lost.
      if (isSettled) this.repeatNavigation();
      else this.leaveEmptyPage();
    }
  }

  /**
   * For what can wait until the page is shown the next time. `load` fetches what it needs. Should the member have opened
   * something by then, or another page, or logged out, `open` is left out.
   */
  async offer<Code>(load: () => Promise<Code>, open: (code: Code) => Promise<unknown>): Promise<void> {
    const page = this.router.url;
    const sessions = endedSessions();
    const [code] = await Promise.all([load(), this.dialogues.ready()]);
    // That of the login still fades while the home tab shows.
    await this.loadingHelper.gone();
    const isOnPage = this.router.url === page && !this.router.currentNavigation();
    const isCovered = this.dialogues.isOpen() || isBehindQuestion();
    if (!isOnPage || endedSessions() !== sessions || isCovered) return;
    await this.ask(async () => {
      await open(code);
      return false;
    });
  }

  private repeatNavigation(): void {
    const url = this.refusedUrl;
    // The tabs take the place of the login page; whoever wanted another page can go back from it.
    if (url?.startsWith('/tabs')) this.rootPage.open(url);
    else if (url) void this.router.navigateByUrl(url);
  }

  /** When the first navigation of all was refused, no page lies under the dialogue; after a login, only its form. */
  private leaveEmptyPage(): void {
    const isAfterLogin = this.refused?.trigger === 'imperative' && this.refused.extras.replaceUrl;
    if ((this.router.lastSuccessfulNavigation() && !isAfterLogin) || this.router.currentNavigation()) return;
    // The address may be that of the intro already.
    void this.router.navigateByUrl(this.isHomeClosed ? '/' : '/tabs/home', { onSameUrlNavigation: 'reload' });
  }
}
