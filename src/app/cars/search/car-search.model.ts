import { HttpParams } from '@angular/common/http';
import { Params } from '@angular/router';
import { readDay, shownDay } from '@app/core/dates/day';

const day = (value: string) => readDay(value) ?? '';
const time = (value: string) => (/^([01]\d|2[0-3]):[0-5]\d$/.test(value) ? value : '');
/** For what can only have one form: anything else in a link leaves it empty. */
const forms: Record<string, (value: string) => string> = {
  pickupIsoDate: day,
  dropoffIsoDate: day,
  pickupTime: time,
  dropoffTime: time,
};

/** One search for rental cars: where, when and for whom, how it is filtered, and which page of the results. */
export class CarSearch {
  /** Years: "21" for whoever is younger than 25, else "25". */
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
        Object.assign(this, { [name]: forms[name]?.(String(value)) ?? String(value) });
      }
    }
  }

  /** Whether it says where and when, and the car comes back after it has been fetched. */
  isPossible(): boolean {
    const known = [this.pickupLocationId, this.pickupIsoDate, this.dropoffIsoDate, this.pickupTime];
    return known.every((value) => value) && !!this.dropoffTime && this.dropoffDateTime > this.pickupDateTime;
  }

  /** For the address of the results. */
  toParams(): Params {
    const { pickupDate, dropoffDate } = this;
    return { ...this, pickupDate, dropoffDate };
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
