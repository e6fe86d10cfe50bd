import { HttpParams } from '@angular/common/http';
import { Params } from '@angular/router';
import { readDay, shownDay, StayDays } from '@app/core/dates/day';
import { PlaceMatch } from '@app/search-inputs/places/place.model';

const matching = (form: RegExp) => (value: string) => value.match(form)?.[0];
const time = matching(/^([01]\d|2[0-3]):[0-5]\d$/);
/** For what can only have one form: anything else in a link is left out. */
const forms: Record<string, (value: string) => string | undefined> = {
  age: matching(/^\d{1,3}$/),
  country: matching(/^[A-Z]{2}$/),
  currencyCode: matching(/^[A-Z]{3}$/),
  pickupIsoDate: readDay,
  dropoffIsoDate: readDay,
  pickupTime: time,
  dropoffTime: time,
  sort: matching(/^price$/),
};

/** One search for rental cars: where, when and for whom, how it is filtered, and which page of the results. */
export class CarSearch {
  /** Years. Whoever only says whether they are over 25 counts as "25" or "21". */
  age = '';
  /** Where the driver lives: "PT". */
  country = '';
  pickupLocation = '';
  pickupLocationId = '';
  dropoffLocation = '';
  dropoffLocationId = '';
  /** "2027-03-28" */
  pickupIsoDate = '';
  dropoffIsoDate = '';
  /** "10:00", at the place itself. */
  pickupTime = '';
  dropoffTime = '';
  currencyCode = 'USD';
  sort = 'price';
  pageSize = 9;
  /** From 1. */
  pageNumber = 1;
  doors: string[] = [];
  equipment: string[] = [];
  passengers: string[] = [];
  size: string[] = [];
  vendors: string[] = [];
  transmissions: string[] = [];

  constructor(fields: object = {}) {
    this.update(fields);
  }

  /** At a station near a hotel, for the days of a stay. */
  static duringStay(
    station: PlaceMatch | undefined,
    { checkinIso, checkoutIso }: StayDays,
    fields: { country?: string; currencyCode?: string },
  ): CarSearch {
    return new CarSearch({
      age: '25',
      pickupLocation: station?.name,
      pickupLocationId: station?.id,
      pickupIsoDate: checkinIso,
      pickupTime: '10:00',
      dropoffLocation: station?.name,
      dropoffLocationId: station?.id,
      dropoffIsoDate: checkoutIso,
      dropoffTime: '10:00',
      ...fields,
    });
  }

  /** The days as the member reads them. */
  get pickupDate(): string {
    return this.pickupIsoDate && shownDay(this.pickupIsoDate);
  }
  get dropoffDate(): string {
    return this.dropoffIsoDate && shownDay(this.dropoffIsoDate);
  }

  /** "2027-03-28T10:00:00" */
  get pickupDateTime(): string {
    return `${this.pickupIsoDate}T${this.pickupTime}:00`;
  }
  get dropoffDateTime(): string {
    return `${this.dropoffIsoDate}T${this.dropoffTime}:00`;
  }

  /** Takes over what is a field of a search, each as its own kind. In an address all are texts, and anything may stand there. */
  update(fields: object): void {
    for (const [name, value] of Object.entries(fields)) {
      if (!Object.hasOwn(this, name) || value === undefined || value === null) continue;
      const held = this[name as keyof this];
      if (Array.isArray(held)) {
        const values: unknown[] = Array.isArray(value) ? value : String(value).split(',');
        Object.assign(this, { [name]: values.map(String).filter((one) => one) });
      } else if (typeof held === 'number') {
        const number = Number(value);
        if (Number.isInteger(number) && number > 0) Object.assign(this, { [name]: number });
      } else {
        const text = name in forms ? forms[name](String(value)) : String(value);
        if (text !== undefined) Object.assign(this, { [name]: text });
      }
    }
  }

  /** Whether the car comes back after it has been fetched. */
  isReturnedLater(): boolean {
    return this.dropoffDateTime > this.pickupDateTime;
  }

  /** Whether it says where and when, and that can be. */
  isPossible(): boolean {
    const { pickupLocationId, pickupIsoDate, dropoffIsoDate, pickupTime, dropoffTime } = this;
    const needed = [pickupLocationId, pickupIsoDate, dropoffIsoDate, pickupTime, dropoffTime];
    return needed.every((value) => value) && this.isReturnedLater();
  }

  /** For the address of the results: what a new search has anyway is left out. */
  toParams(): Params {
    const { pickupDate, dropoffDate } = this;
    const usual: Params = new CarSearch();
    return Object.fromEntries(
      Object.entries({ ...this, pickupDate, dropoffDate }).filter(
        ([name, value]) => String(value) !== String(usual[name]),
      ),
    );
  }

  /** For the address where a car that it has found is booked. */
  toCheckoutParams(id: string): Params {
    const { age, country, currencyCode: currency_code } = this;
    const { pickupLocationId, pickupDate, pickupIsoDate, pickupTime } = this;
    const { dropoffLocationId, dropoffDate, dropoffIsoDate, dropoffTime } = this;
    return {
      id,
      age,
      country,
      dropoffLocationId,
      dropoffDate,
      dropoffIsoDate,
      dropoffTime,
      pickupLocationId,
      pickupDate,
      pickupIsoDate,
      pickupTime,
      currency_code,
    };
  }

  /** The API's query. */
  toURLSearchParams(): HttpParams {
    const isReturnedTo = this.dropoffLocation && this.dropoffLocationId;
    return new HttpParams({
      fromObject: {
        age: this.age,
        country: this.country,
        pick_up_datetime: this.pickupDateTime,
        drop_off_datetime: this.dropoffDateTime,
        pick_up_location: this.pickupLocation,
        pick_up_location_id: this.pickupLocationId,
        sort: this.sort,
        currency_code: this.currencyCode,
        page_number: this.pageNumber,
        page_size: this.pageSize,
        ...(isReturnedTo && {
          drop_off_location: this.dropoffLocation,
          drop_off_location_id: this.dropoffLocationId,
        }),
        'doors[]': this.doors,
        'equipment[]': this.equipment,
        'passengers[]': this.passengers,
        'size[]': this.size,
        'vendors[]': this.vendors,
        'transmissions[]': this.transmissions,
      },
    });
  }
}
