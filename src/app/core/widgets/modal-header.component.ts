import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from './page-parts';

/** The header of a full-screen modal: "Close", which closes it without data, and the title between its tags. */
@Component({
  selector: 'orvo-modal-header',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="close()">{{ 'close' | translate }}</ion-button>
        </ion-buttons>
        <ion-title>
          <h1><ng-content /></h1>
        </ion-title>
      </ion-toolbar>
    </ion-header>
  `,
})
export class ModalHeaderComponent {
  private readonly modalCtrl = inject(ModalController);

  protected close(): void {
    void this.modalCtrl.dismiss();
  }
}
