import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PickListComponent } from '@app/core/forms/pick-list.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import * as CobusAdminActions from './cobus-admin.actions';
import { SentToAuthorization } from './sent-to-authorization';

/** Asks which employee is to travel, and why. */
@Component({
  selector: 'flight-cobus-admin',
  imports: [PAGE_PARTS, PickListComponent, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/flights" /></ion-buttons>
        <ion-title>
          <h1>{{ 'flights.cobus_admin' | translate }}</h1>
        </ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="inset">
      <orvo-pick-list
        label="flights.travel_reason"
        [choices]="choices()"
        [value]="reason()"
        (picked)="reason.set($event)"
      />
      <input
        [value]="employeeNumber()"
        [attr.aria-label]="'employee_number' | translate"
        (input)="employeeNumber.set($any($event.target).value)"
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="validateEmployee()">{{ 'select' | translate }}</ion-button>
    </ion-footer>
  `,
  host: { class: 'form-page' },
})
export class CobusAdminPageComponent {
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly account = inject(Store).selectSignal(selectAccount);

  private readonly reasons = new OwnRequest(
    CobusAdminActions.searchReasonsForTravelSuccess,
    CobusAdminActions.SearchReasonsForTravelFailure,
  );
  private readonly answer = computed(() => this.reasons.answer()?.reasonsForTravel);
  protected readonly choices = computed(() =>
    (this.answer()?.reasonsForTravel ?? []).map(({ reasonCode, reasonName }) => ({
      value: reasonCode,
      label: reasonName,
    })),
  );
  protected readonly reason = linkedSignal(() => this.answer()?.configs?.defaultReason ?? '');
  protected readonly employeeNumber = signal('');

  constructor() {
    const { airlineCode = '', employeeNumber = '' } = this.account() ?? {};
    const params = { employeeAirlineCode: airlineCode, employeeNumber };
    this.reasons.send(CobusAdminActions.searchReasonsForTravel({ params }));
  }

  protected async validateEmployee(): Promise<void> {
    const { airlineCode = '' } = this.account() ?? {};
    const params = {
      transportingAirlineCode: airlineCode,
      employeeAirlineCode: airlineCode,
      employeeNumber: this.employeeNumber(),
      reasonForTravelCode: this.reason(),
    };
    const end = await this.outcomes.of(
      CobusAdminActions.validateEmployee({ params }),
      CobusAdminActions.LoadAuthorizationPageSuccess,
      CobusAdminActions.LoadAuthorizationPageFailure,
      CobusAdminActions.validateEmployeeFailure,
    );
    if (end?.type === CobusAdminActions.LoadAuthorizationPageSuccess.type) {
      const info: SentToAuthorization = { page: end.data };
      void this.router.navigate(['/flights/cobus-admin/search', { isDisabledAdmin: false }], { info });
    } else if (end) {
      await this.alertHelper.tellFailure('key' in end ? this.translate.instant(end.key) : undefined);
    }
  }
}
