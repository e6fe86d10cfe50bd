import { UpperCasePipe } from '@angular/common';
import { Component, computed, input, output, signal, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterItem } from './filter-item.model';

const expandedLimit = 100;

/**
 * The choices of a filter: boxes to tick, those of cars as chips. The host keeps the selection: it hears of each tap and
 * passes the new one in.
 */
@Component({
  selector: 'orvo-filter-multi-select',
  imports: [IonButton, IonCheckbox, TranslatePipe, UpperCasePipe],
  templateUrl: './filter-multi-select.component.html',
  styles: `
    ion-checkbox + ion-checkbox {
      border-top: 1px solid var(--ion-border-color);
    }
    ion-button {
      margin-inline-start: -8px;
    }

    :host(.chips) {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      margin-inline: -4px;

      ion-button {
        margin-inline-start: 0;
      }
    }

    /* Companies may have names longer than a line. */
    .chip {
      padding-block: 6px;
      overflow-wrap: anywhere;
      text-align: start;
    }
  `,
  host: { '[class.chips]': "type() === 'cars'" },
})
export class FilterMultiSelectComponent {
  readonly filterItems = input<readonly FilterItem[]>([]);
  /** Keys; the labels for "cars". */
  readonly selectedValues = input<readonly string[]>([]);
  readonly initialLimit = input(3);
  readonly type = input<'' | 'cars'>('');
  readonly usingSelectAllButton = input(false);
  readonly filterItemClicked = output<{ checked: boolean; item: FilterItem }>();

  protected readonly expanded = signal(false);

  /** A new `initialLimit` counts from the next tap on "Show more" or "Show less", so that no row jumps. */
  private readonly limit = computed(() => (this.expanded() ? expandedLimit : untracked(this.initialLimit)));
  protected readonly rows = computed(() => {
    const name = this.type() === 'cars' ? 'value' : 'key';
    return this.filterItems()
      .slice(0, this.limit())
      .map((item) => ({ item, checked: this.selectedValues().includes(item[name]) }));
  });

  /** Nothing selected means all, so this box cannot be unticked: only another one can do that. */
  protected pickAll(box: { checked: boolean }): void {
    if (this.selectedValues().length) {
      this.filterItemClicked.emit({ checked: box.checked, item: { key: 'all', value: 'all' } });
    } else {
      box.checked = true;
    }
  }
}
