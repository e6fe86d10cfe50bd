/*
 * Keeps the chosen filters as a list of names in `active`, a model that a parent can bind in both
 * directions. Turning a filter on or off adds or removes its name, clearing empties the list, and
 * the count is derived from the same list.
 */
import { Component, computed, input, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline, timeOutline } from 'ionicons/icons';
import { RoomFilter } from '@app/hotels/card/hotel.helper';
import { RoomFilterButtonComponent } from './room-filter-button.component';

/** Chips that narrow the rooms of a hotel. */
@Component({
  selector: 'room-filter',
  imports: [IonButton, RoomFilterButtonComponent, TranslatePipe],
  templateUrl: './room-filter.component.html',
  styleUrl: './room-filter.component.scss',
})
export class RoomFilterComponent {
  readonly filters = input.required<RoomFilter[]>();
  /** Their names. */
  readonly active = model<string[]>([]);

  protected readonly filtersChecked = computed(() => this.active().length);

  constructor() {
    addIcons({ calendarOutline, timeOutline });
  }

  protected change(name: string, isActive: boolean): void {
    // Builds a new array each time: a signal compares by identity and would not notice a list
    // changed in place. With ["a"], turning on "b" gives ["a", "b"].
    this.active.update((names) => (isActive ? [...names, name] : names.filter((other) => other !== name)));
  }

  protected clearFilters(): void {
    this.active.set([]);
  }
}
