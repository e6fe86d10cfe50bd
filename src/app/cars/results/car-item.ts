import { Car } from './car.model';

export type ReportedCar = Pick<
  Car,
  'id' | 'code' | 'size' | 'make_model' | 'vendor' | 'cc_required' | 'rental_duration' | 'daily_rate_usd'
>;

export const whenPaid = ({ cc_required }: ReportedCar) => (cc_required ? 'Pay now' : 'Pay Later');

/** A car as usage events know it. `place` is where it is picked up. */
export const carItem = (car: ReportedCar, place: string) => ({
  item_id: car.id,
  item_name: car.size || '',
  item_brand: car.vendor.name,
  item_category: 'Car',
  item_category_2: car.make_model,
  item_category_3: whenPaid(car),
  item_category_4: place,
  item_variant: car.code,
  quantity: car.rental_duration,
  price: Number(car.daily_rate_usd).toFixed(2),
});
