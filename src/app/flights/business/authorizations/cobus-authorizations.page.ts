/*
 * Lists the pending company trips and leads from a chosen one to the flight search. The request is
 * sent at each showing, and its list or failure is read from `request`. A tap hands the trip on
 * through the URL alone, so the two pages share no state here.
 */
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, startWith } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OwnRequest } from '@app/core/store/own-request';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CobusAuthorizationService } from './cobus-authorization.service';
import { CobusPendingAuthorizationCardComponent } from './cobus-pending-authorization-card.component';
import { CobusPendingAuthorizationSkeletonComponent } from './cobus-pending-authorization-skeleton.component';
import { PendingCobusAuthorization } from './pending-authorization.model';

/** The company trips that wait for the member to book them. */
@Component({
  selector: 'flight-cobus-authorizations',
  imports: [
    CobusPendingAuthorizationCardComponent,
    CobusPendingAuthorizationSkeletonComponent,
    NoContentComponent,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './cobus-authorizations.page.html',
  styleUrl: './cobus-authorizations.page.scss',
})
export class CobusAuthorizationsPageComponent {
  private readonly router = inject(Router);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly cobusAuthorizationService = inject(CobusAuthorizationService);

  /**
   * Gets a function, not an observable, so that `send` can ask the service anew.
   */
  protected readonly request = new OwnRequest(() =>
    this.cobusAuthorizationService.getPendingAuthorizations(),
  );
  /**
   * Follows `request.failure()`: a new failure, or its removal, changes the text without further
   * code.
   */
  protected readonly failure = computed(() => this.messageErrorHandler.shownReasonOf(this.request.failure()));

  /**
   * `startWith(true)` asks at once, without waiting for the network to change. `filter(Boolean)`
   * drops the changes to offline, so losing the network and getting it back sends one more
   * request, not two.
   */
  constructor() {
    inject(BackgroundService).fetchAhead(() => import('@app/flights/search/flight-search.page'));
    // At each showing: one that was booked meanwhile has left the list.
    whileShown(inject(NetworkStatusService).changes$.pipe(filter(Boolean), startWith(true))).subscribe(() =>
      this.request.send(),
    );
  }

  /**
   * Only these three fields travel on. `ssoKey` changes its name on the way: the search finds it
   * as `authorization` in the query.
   */
  protected selectAuthorization(authorization: PendingCobusAuthorization): void {
    const { employeeNumber, employeeAirline, ssoKey } = authorization;
    const queryParams = { toolKey: 'cobus', employeeNumber, employeeAirline, authorization: ssoKey };
    void this.router.navigate(['/flights/search/cobus'], { queryParams });
  }
}
