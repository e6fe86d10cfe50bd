import { Component, ElementRef, model, viewChild } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';

/** The step of a checkout in which the member says that they know what a non-refundable rate is. */
@Component({
  selector: 'non-refundable-acknowledge',
  imports: [IonCheckbox, TranslatePipe],
  template: `
    <ion-checkbox
      justify="start"
      labelPlacement="end"
      [checked]="accepted()"
      (ionChange)="accepted.set($event.detail.checked)"
    >
      <span class="type-small" [innerHTML]="'hotel_checkout.non_refundable_ack_label' | translate"></span>
    </ion-checkbox>
  `,
})
export class NonRefundableAcknowledgeComponent {
  readonly accepted = model(false);

  private readonly checkbox = viewChild.required(IonCheckbox, { read: ElementRef<HTMLElement> });

  /** Leads the member there. */
  show(): void {
    const { nativeElement: checkbox } = this.checkbox();
    checkbox.focus({ preventScroll: true });
    checkbox.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }
}
