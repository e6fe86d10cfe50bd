import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DatasourceEntry } from './cruise-deal.model';

/** Chips that narrow the deals. */
@Component({
  selector: 'cruise-filter',
  imports: [TranslatePipe],
  templateUrl: './cruise-filter.component.html',
  styleUrl: './cruise-filter.component.scss',
})
export class CruiseFilterComponent {
  readonly datasource = input.required<DatasourceEntry[]>();
  /** The value of a chip. Without one, all deals show. */
  readonly selectedFilter = input<string>();
  readonly applied = output<{ tag: 'cruise_filters'; value?: string }>();

  protected apply(value?: string): void {
    this.applied.emit({ tag: 'cruise_filters', value });
  }
}
