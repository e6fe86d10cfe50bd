import { Car } from './car.model';

type ReportedCar = Partial<Pick<Car, 'size' | 'make_model'>> &
  Pick<Car, 'id' | 'code' | 'vendor' | 'cc_required' | 'rental_duration' | 'daily_rate_usd'>;

/** A car as usage events know it. `place` is where it is picked up. */
export const carItem = (car: ReportedCar, place: string) => ({
  item_id: car.id,
  item_name: car.size || '',
  item_brand: car.vendor.name,
  item_category: 'Car',
  item_category_2: car.make_model,
  item_category_3: car.cc_required ? 'Pay now' : 'Pay Later',
  item_category_4: place,
  item_variant: car.code,
  quantity: car.rental_duration,
  price: Number(car.daily_rate_usd).toFixed(2),
});
