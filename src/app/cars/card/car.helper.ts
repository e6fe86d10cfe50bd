import { Injectable } from '@angular/core';
import { Car } from '@app/cars/results/car.model';

/** Knows which companies rent at exclusive rates. */
@Injectable({ providedIn: 'root' })
export class CarHelper {
  readonly discountVendors: readonly string[] = [
    'ADVANTAGE',
    'AVIS',
    'BUDGET',
    'HERTZ',
    'DOLLAR',
    'THRIFTY',
    'ENTERPRISE',
    'NATIONAL',
    'ALAMO',
  ];

  isExclusiveRate({ vendor }: Pick<Car, 'vendor'>): boolean {
    return this.discountVendors.includes(vendor.name);
  }

  /** What others pay, where the member pays less for an exclusive rate. */
  retailRate(car: Pick<Car, 'vendor' | 'rate_total' | 'retail_rate'>): Car['retail_rate'] | null {
    const isLess = Number(car.retail_rate) > Number(car.rate_total);
    return isLess && this.isExclusiveRate(car) ? car.retail_rate : null;
  }
}
