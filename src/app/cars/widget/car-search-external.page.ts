/*
 * Ties the widget to the app for as long as the page is open. Bookings that the widget reports are
 * handed to the booking service, and `drawing` holds how far the drawing of the widget has come.
 * The subscription ends with the page, but a booking that is being sent goes on without it.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { CarBookService } from '@app/cars/checkout/car-book.service';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { environment } from '@app/core/settings/environment';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { CarWidget } from '@app/core/vendors/car-widget';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The widget in which members of some airlines search for cars and book them. */
@Component({
  selector: 'car-search-external',
  imports: [IonSpinner, NoContentComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './car-search-external.page.html',
  styles: `
    ion-spinner {
      display: block;
      margin: 48px auto;
    }

    /* In the middle of the page: beside it there is only the empty widget. */
    no-content {
      display: contents;
    }
  `,
})
export class CarSearchExternalComponent {
  private readonly widget = inject(CarWidget);
  private readonly outcomes = inject(OutcomeService);
  private readonly carBookService = inject(CarBookService);

  protected readonly partnerId = environment.carsProvider.meili.direct.ptid;
  /**
   * Given as a function, so that another try calls `draw` again instead of looking at the result
   * of the first.
   */
  protected readonly drawing = new OwnRequest(() => from(this.widget.draw()));

  constructor() {
    // The widget has told the member already: whether the API takes it in is nothing that they could mend.
    this.widget.bookings$
      .pipe(takeUntilDestroyed())
      .subscribe((booking) => void this.outcomes.ofCall(() => this.carBookService.book(booking)));
    // Drawn only after the subscription above stands, so that no booking can come before somebody
    // listens.
    this.drawing.send();
    // Spares the member the tap on the button once they are online again.
    onNetworkReturn(() => this.drawing.retry());
  }
}
