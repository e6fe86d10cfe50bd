/*
 * Reads a protection plan or a bought reservation from the API and sends the purchase of one. As
 * with other HttpClient calls, a request leaves only on subscription, and once more for each
 * further one.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { TripInsurancePlan } from '@app/core/store/shared/trip-insurance/trip-insurance-plan.model';

/** A plan that a member has bought for a trip. */
export interface InsuranceReservation {
  id: number;
  destination: string;
  /** YYYY-MM-DD */
  departureDate: string;
  returnDate: string;
  currencyCode: string;
  /** For each traveler. */
  insuranceGrossCost: number;
  insuranceTotalCost: number;
  /**
   * May be missing, so a reader has to allow for that.
   */
  travelers?: { firstName: string; lastName: string; id: number }[];
}

/** The travel protection of an outside insurer, as the API sells it. */
@Injectable({ providedIn: 'root' })
export class TripInsuranceService {
  private readonly http = inject(HttpClient);

  getPlan(id: number): Observable<TripInsurancePlan> {
    // HttpClient does not check the type argument at run time, hence the fields named to `needs`.
    return this.http
      .get<TripInsurancePlan>(apiUrl`/api/v1/insurance_plans/${id}`)
      .pipe(needs({ display_price: true, price: true }));
  }

  getReservation(id: number | string): Observable<InsuranceReservation> {
    return this.http
      .get<InsuranceReservation>(apiUrl`/api/v1/insurance_reservations/${id}`)
      .pipe(needs({ id: true }));
  }

  /**
   * The parameter names become the keys of the JSON body, so renaming one changes the request.
   */
  create(paymentInformation: unknown, confirmationEmail: string, insurance: unknown): Observable<unknown> {
    const body = { paymentInformation, confirmationEmail, insurance };
    return this.http.post(apiUrl`/api/v1/trip_insurances.json`, body);
  }
}
