import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { CarSearch } from '@app/cars/search/car-search.model';

/** Where the address doesn't say where and when, the search form takes the place of the results, and asks. */
export const carResultsGuard: CanActivateFn = ({ params }) =>
  new CarSearch(params).isPossible() || inject(Router).createUrlTree(['/cars']);
