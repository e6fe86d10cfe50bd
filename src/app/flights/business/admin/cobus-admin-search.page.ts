import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { LegsComponent } from '@app/flights/search/legs/legs.component';
import { TypeOfTripComponent } from '@app/flights/search/legs/type-of-trip.component';
import { newSearchForm } from '@app/flights/search/search-form';
import { SentToAuthorization } from './sent-to-authorization';

/** Creates the authorization for an employee, and searches for flights under it. */
@Component({
  selector: 'flight-cobus-admin-search',
  imports: [LegsComponent, PAGE_PARTS, TranslatePipe, TypeOfTripComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/flights/cobus-admin" /></ion-buttons>
        <ion-title>
          <h1>{{ 'flights.cobus_admin' | translate }}</h1>
        </ion-title>
      </ion-toolbar>
      <ion-toolbar><type-of-trip toolKey="cobus_admin" [form]="form" /></ion-toolbar>
    </ion-header>
    <ion-content class="inset">
      <legs toolKey="cobus_admin" [form]="form" [settings]="page?.config" />
    </ion-content>
  `,
  host: { class: 'form-page' },
})
export class CobusAdminSearchPageComponent {
  private readonly sent = inject(Router).currentNavigation()?.extras.info as SentToAuthorization | undefined;

  protected readonly page = this.sent?.page;
  protected readonly form = newSearchForm();
}
