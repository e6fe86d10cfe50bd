/*
 * Shows the insured travelers with their total, and reports what the member taps. It changes
 * nothing itself: the parent owns the list and passes a new one in.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline } from 'ionicons/icons';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { InsuranceTraveler } from '../hotel-booking.model';

/** Who gets travel protection, and what it costs. */
@Component({
  selector: 'orvo-travelers-list',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './travelers-list.component.html',
  styleUrl: './travelers-list.component.scss',
})
export class TravelersListComponent {
  readonly travelers = input<InsuranceTraveler[]>([]);
  /** For each of them. */
  readonly price = input<number>();
  readonly currency = input('USD');

  readonly add = output();
  readonly edit = output<InsuranceTraveler>();
  readonly remove = output<InsuranceTraveler>();

  /**
   * Needs a known price, as the product is not a number without one. Two travelers at 24.5 in EUR
   * give €49.00.
   */
  protected readonly total = computed(() =>
    money(this.travelers().length * this.price()!, this.currency(), 2),
  );

  constructor() {
    addIcons({ addOutline, closeOutline });
  }

  /**
   * A date without a time is read as local time, so the day does not shift: '1980-01-05' gives
   * 01/05/1980.
   */
  protected birthDateOf({ dateOfBirth }: InsuranceTraveler): string {
    return dayjs(dateOfBirth).format('MM/DD/YYYY');
  }
}
