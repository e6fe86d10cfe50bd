import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Asks for a rating of the app. */
@Component({
  selector: 'orvo-app-review',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/tabs/home" /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content class="inset">
      <h1>{{ 'app_review.enjoying_orvo_travel' | translate }}?</h1>
    </ion-content>
  `,
  host: { class: 'form-page' },
})
export class AppReviewPageComponent {}
