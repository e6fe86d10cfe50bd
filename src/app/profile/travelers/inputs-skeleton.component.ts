/*
 * Draws a column of animated bars in place of form fields, as many as the parent asks for.
 */
import { Component, computed, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where the fields of a form will be. */
@Component({
  selector: 'inputs-skeleton',
  imports: [IonSkeletonText],
  template: `
    <div class="fields">
      @for (field of fields(); track $index) {
        <div><ion-skeleton-text animated /></div>
      }
    </div>
  `,
  styles: `
    .fields > div {
      padding: 1.25rem 16px;
    }

    ion-skeleton-text {
      width: 50%;
      height: 1rem;
      margin: 0;
    }
  `,
})
export class InputsSkeletonComponent {
  readonly repeat = input.required<number>();

  /**
   * Only the length matters: a repeat of 3 gives three undefined entries, which is why the
   * template tracks them by index.
   */
  protected readonly fields = computed(() => Array.from({ length: this.repeat() }));
}
