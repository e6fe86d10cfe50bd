import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, Router, UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { map, Observable, take } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { selectSessionState } from '@app/core/store/auth/auth.selectors';
import { keepOpenedPage } from './opened-page';

/** Keeps the feature pages closed to a visitor without a session. */
@Injectable({ providedIn: 'root' })
export class AuthGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);

  canActivate(route: ActivatedRouteSnapshot): Observable<boolean | UrlTree> {
    return this.store.select(selectSessionState).pipe(
      take(1),
      map(({ loggedIn, user }) => {
        const isMember = loggedIn && !!user?.member?.member_id;
        if (isMember) return true;
        // An address with a token is a login on its way: whoever reads the token decides where it leads. Until then the
        // visitor stays on their page, if there is one.
        if (route.queryParamMap.get('jwt') && this.router.lastSuccessfulNavigation()) return false;
        if (!loggedIn) keepOpenedPage(this.router);
        this.askToLogIn();
        // In place of the address that was refused: "back" would only lead there again.
        return this.router.parseUrl('/');
      }),
    );
  }

  private askToLogIn(): void {
    const emptyState = import('@app/core/widgets/no-content.component').then((m) => m.NoContentComponent);
    void this.dialogues.open(emptyState, {
      heading: _('oops_sorry'),
      inputs: {
        inModal: true,
        primaryText: _('oops_sorry'),
        secondaryText: _('login_page.third_parties.log_in'),
        image: 'assets/images/shared/no-results.svg',
        buttonText: _('log_in'),
      },
    });
  }
}
