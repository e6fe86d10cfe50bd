import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DatasourceEntry } from './cruise-deal.model';

/** Between a chip and the edge. */
const MARGIN = 16;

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

  private readonly row: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    afterRenderEffect(() => {
      this.datasource();
      this.selectedFilter();
      this.showChosen();
    });
  }

  /** An address may choose one that the edge would hide. The page itself stays where it is. */
  private showChosen(): void {
    const chip = this.row.querySelector<HTMLElement>('.on');
    if (!chip) return;
    const start = chip.offsetLeft - MARGIN;
    const end = chip.offsetLeft + chip.offsetWidth + MARGIN - this.row.clientWidth;
    this.row.scrollLeft = Math.min(Math.max(this.row.scrollLeft, end), start);
  }

  protected apply(value?: string): void {
    this.applied.emit({ tag: 'cruise_filters', value });
  }
}
