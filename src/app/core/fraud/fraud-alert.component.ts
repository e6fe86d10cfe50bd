import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where a restricted account would have its page. */
@Component({
  selector: 'fraud-alert',
  imports: [TranslatePipe],
  template: `
    <div class="empty-state">
      <h2>{{ 'fraud_user.default_main_title' | translate }}</h2>
      <p>{{ 'fraud_user.trouble_accessing' | translate }}</p>
      <p [innerHTML]="errorMessage()"></p>
      <p class="code">{{ 'fraud_user.error_code' | translate }}: {{ errorCode() }}</p>
    </div>
  `,
  styles: `
    .code {
      color: var(--ion-color-danger);
      font-weight: 650;
    }
  `,
})
export class FraudAlertComponent {
  /** May hold markup, such as a link. */
  readonly errorMessage = input('');
  readonly errorCode = input('');
}
