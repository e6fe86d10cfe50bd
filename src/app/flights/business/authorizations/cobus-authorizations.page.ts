import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PendingCobusAuthorization } from './pending-authorization.model';
import * as FlightPendingCobusAuthorizationActions from './pending-authorizations.actions';

/** The company trips that wait for the member to book them. */
@Component({
  selector: 'flight-cobus-authorizations',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/flights" /></ion-buttons>
        <ion-title>
          <h1>{{ 'flights.cobus_authorizations' | translate }}</h1>
        </ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="inset">
      @for (authorization of request.answer()?.authorizations; track authorization.ssoKey) {
        <button type="button" (click)="selectAuthorization(authorization)">{{ authorization.route }}</button>
      }
    </ion-content>
  `,
})
export class CobusAuthorizationsPageComponent {
  private readonly router = inject(Router);

  protected readonly request = new OwnRequest(
    FlightPendingCobusAuthorizationActions.getPendingAuthorizationsSuccess,
    FlightPendingCobusAuthorizationActions.getPendingAuthorizationsFailed,
  );

  constructor() {
    // One that was booked meanwhile has left the list.
    whileShown(of(null)).subscribe(() =>
      this.request.send(FlightPendingCobusAuthorizationActions.getPendingAuthorizations()),
    );
  }

  protected selectAuthorization(authorization: PendingCobusAuthorization): void {
    const { employeeNumber, employeeAirline, ssoKey } = authorization;
    const queryParams = { toolKey: 'cobus', employeeNumber, employeeAirline, authorization: ssoKey };
    void this.router.navigate(['/flights/search/cobus'], { queryParams });
  }
}
