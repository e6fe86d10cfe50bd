/*
 * Draws grey, animated bars in the place of a text, each block closed by a rule. Two lists without
 * content drive the nested loops of the template.
 */
import { Component, computed, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a long text will be: blocks of a title and six lines. */
@Component({
  selector: 'simple-text-skeleton',
  imports: [IonSkeletonText],
  template: `
    @for (block of blocks(); track $index) {
      <ion-skeleton-text animated class="title" />
      @for (line of lines; track $index) {
        <ion-skeleton-text animated />
      }
      <hr />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    ion-skeleton-text {
      height: 0.875rem;
      margin: 10px 0;
    }
    .title {
      width: 50%;
      height: 1.125rem;
      margin-bottom: 16px;
    }
    hr {
      height: 1px;
      margin: 24px 0;
      border: 0;
      background: var(--ion-border-color);
    }
  `,
})
export class SimpleTextSkeletonComponent {
  readonly repeat = input(1);

  /**
   * Only the length matters: the entries are undefined, so the loops track by index. With `repeat`
   * at 2 there are 2 titles, 12 lines and 2 rules.
   */
  protected readonly blocks = computed(() => Array.from({ length: this.repeat() }));
  protected readonly lines = Array.from({ length: 6 });
}
