import { Car } from '@app/cars/results/car.model';

/**
 * What the results hand to the checkout with the navigation (`info`), so that the car stands there at once. Never in the
 * address: a link from outside could bring any words.
 */
export type KnownCar = Pick<Car, 'image' | 'size' | 'make_model' | 'vendor'>;
