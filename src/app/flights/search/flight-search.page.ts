import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightTool, flightTools } from './flight-search.model';
import { newSearchForm } from './search-form';

/** Where a search for flights begins, whatever the tool. */
@Component({
  selector: 'flight-search',
  imports: [PAGE_PARTS, ReactiveFormsModule, TranslatePipe],
  templateUrl: './flight-search.page.html',
  host: { class: 'form-page' },
})
export class FlightSearchPageComponent {
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly toolKey: FlightTool =
    flightTools.find((tool) => tool === this.route.params['toolKey']) ?? 'ticketing';
  protected readonly form = newSearchForm();

  protected onSearchFlights(): void {
    // Comes with the next parts.
  }
}
