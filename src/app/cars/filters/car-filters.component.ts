/*
 * Lets the member choose labels in six groups and closes with the choice. The options come from
 * `meta`, the chosen labels from `carSearch`; both are inputs. Taps and clearing change only the
 * `filters` signal, and submitting hands its value to `dismiss`, so the search that was passed in
 * stays as it was.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { CarsMeta } from '@app/cars/results/car.model';
import { CarSearch } from '@app/cars/search/car-search.model';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { FilterItem } from '@app/core/widgets/filter-item.model';
import { FilterMultiSelectComponent } from '@app/core/widgets/filter-multi-select.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CarFilters, FilterGroup, filtersOf, optionsOf } from './car-filters';

const groups: { name: FilterGroup; label: string }[] = [
  { name: 'size', label: _('class_size') },
  { name: 'vendors', label: _('rental_company') },
  { name: 'passengers', label: _('passengers') },
  { name: 'doors', label: _('doors') },
  { name: 'equipment', label: _('equipment') },
  { name: 'transmissions', label: _('transmission_type') },
];

/** Which cars a search asks for. Nothing changes before the member confirms it. */
@Component({
  selector: 'car-filters',
  imports: [DialogueHeaderComponent, FilterMultiSelectComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './car-filters.component.html',
  styles: `
    section + section {
      margin-top: 20px;
    }

    h2 {
      margin-bottom: 4px;
    }
  `,
})
export class CarFiltersComponent {
  readonly carSearch = input.required<CarFilters>();
  readonly meta = input.required<CarsMeta>();

  readonly dismiss = dismissal<CarFilters>();

  protected readonly groups = groups;
  protected readonly options = computed(() => optionsOf(this.meta()));
  /**
   * Can be written like a plain signal, but starts over from the search if another one is passed
   * in.
   */
  protected readonly filters = linkedSignal(() => filtersOf(this.carSearch()));
  /**
   * Follows what the dialogue was opened with, not the taps: choosing "Economy" in an empty search
   * leaves it false.
   */
  protected readonly canClear = linkedSignal(() =>
    Object.values(filtersOf(this.carSearch())).some((labels) => labels.length),
  );

  protected onItemClicked(
    group: FilterGroup,
    { checked, item }: { checked: boolean; item: FilterItem },
  ): void {
    this.filters.update((filters) => {
      // Taking the label out first keeps it from standing there twice. `filter` and the spread
      // make new lists, which matters because the old ones still belong to the search.
      const others = filters[group].filter((label) => label !== item.value);
      return { ...filters, [group]: checked ? [...others, item.value] : others };
    });
  }

  protected onClearFilters(): void {
    this.filters.set(filtersOf(new CarSearch()));
    this.canClear.set(false);
  }

  protected onFiltersSubmitted(): void {
    void this.dismiss(this.filters());
  }
}
