import { HttpParams } from '@angular/common/http';
import { dayFromToday, readDay, shownDay } from '@app/core/dates/day';
import { Degrees } from '@app/search-inputs/maps/map.model';
import { totalGuestsFromParam } from './guests-param.model';

/** A search as texts alone, for the store. */
export type HotelSearchRecord = Record<string, string>;

const sorts: Record<string, [criteria: string, order: 'asc' | 'desc']> = {
  priceLowHigh: ['Price', 'asc'],
  priceHighLow: ['Price', 'desc'],
  rating: ['Stars', 'desc'],
  reviewScore: ['REVIEW_RATINGS', 'desc'],
  savings: ['Savings', 'desc'],
  propertyName: ['Alpha', 'asc'],
};

/** How a record joins the values of a key that may have several. Of the others it has the first. */
const joints: Record<string, string> = {
  'guests[]': '|',
  'specials[]': ',',
  'neighborhoods[]': ',',
  'amenities[]': ',',
};

/** One hotel search: where, when and for whom, how it is filtered and sorted, and which page of the results. */
export class HotelSearch {
  destination = ' ';
  latitude: Degrees | undefined = undefined;
  longitude: Degrees | undefined = undefined;
  /** Miles. */
  radius: Degrees | undefined = undefined;
  locationCountryCode: string | null = null;
  locationType: string | null = null;
  /** "2027-03-28" */
  checkinIso = dayFromToday();
  checkoutIso = dayFromToday(1);
  rooms = '1';
  /** See `parseGuestsParam`. */
  'guests[]' = '2';
  currency = 'USD';
  businessTrip: boolean | string | undefined = undefined;

  /** Of the hotel's name. */
  keyword = '';
  /** A night; an empty text is no bound. */
  priceRange = { lower: '', upper: '' };
  /** The lowest; "1" is no filter. */
  starRatings = '1';
  reviewRating: string | undefined = '1';
  amenities: string[] = [];
  neighborhoods: number[] = [];
  airports: number[] = [];
  /** ["1"]: all-inclusive ones. */
  accommodationTypes: string[] = [];
  specials: string[] = [];
  adultsOnly: boolean | string | undefined = undefined;

  sortCriteria = 'Overall';
  sortOrder = 'desc';
  /** The airport of a sort by distance. */
  sortValue = '';
  page = 1;
  perPage: number | string = 500;

  /** No field that a link could set. */
  #sortBy = 'recommended';

  /** The days as the member reads them. */
  get checkin(): string {
    return shownDay(this.checkinIso);
  }
  get checkout(): string {
    return shownDay(this.checkoutIso);
  }

  /** The option that was chosen among the filters, such as "distanceFromAirport:12". */
  get sortBy(): string {
    return this.#sortBy;
  }
  set sortBy(option: string) {
    this.#sortBy = option;
    if (option.includes('distanceFromAirport')) {
      [this.sortCriteria, this.sortOrder] = ['airport', 'asc'];
      this.sortValue = option.split(':')[1] ?? '';
    } else {
      [this.sortCriteria, this.sortOrder] = Object.hasOwn(sorts, option)
        ? sorts[option]
        : ['Overall', 'desc'];
    }
  }

  /** Takes over what is a field of a search. A link may bring anything else along. */
  update(fields: object): void {
    for (const [name, value] of Object.entries(fields)) {
      if (name === 'sortBy' || Object.hasOwn(this, name)) Object.assign(this, { [name]: value });
    }
  }

  /** Loads what `toArray` gives. */
  updateFromParams(record: HotelSearchRecord): void {
    const list = (name: string) => record[name]?.split(',').filter((value) => value) ?? [];
    const bound = (name: string) => (Number(record[name]) > 0 ? String(Number(record[name])) : '');
    this.update(record);
    this.update({
      checkinIso: readDay(record['checkin']) ?? this.checkinIso,
      checkoutIso: readDay(record['checkout']) ?? this.checkoutIso,
      priceRange: { lower: bound('price_low'), upper: bound('price_high') },
      neighborhoods: list('neighborhoods[]').map(Number),
      airports: list('airports').map(Number),
      amenities: list('amenities[]'),
      accommodationTypes: record['accommodation_types[]'] === '1' ? ['1'] : [],
      specials: list('specials[]'),
      page: Number(record['page'] ?? 1),
      perPage: record['per_page'],
      starRatings: record['star_ratings[]'] ?? '1',
      reviewRating: record['review_ratings[]'],
      sortCriteria: record['sort_criteria'] ?? 'Overall',
      sortOrder: record['sort_order'] ?? 'desc',
      sortValue: record['sort_value'] ?? '',
      adultsOnly: !!record['adults_only'],
    });
  }

  /** Place, days and guests stay. So does the sort option that the member sees. */
  resetFilters(): void {
    this.priceRange = { lower: '', upper: '' };
    this.keyword = '';
    this.accommodationTypes = [];
    this.amenities = [];
    this.neighborhoods = [];
    this.airports = [];
    this.specials = [];
    this.reviewRating = undefined;
    this.starRatings = '1';
    this.sortCriteria = 'Overall';
    this.sortOrder = 'desc';
    this.adultsOnly = undefined;
    this.page = 1;
  }

  resetPerPage(): void {
    this.perPage = 500;
  }

  filtersPresent(): boolean {
    const lists = [
      this.accommodationTypes,
      this.amenities,
      this.neighborhoods,
      this.airports,
      this.specials,
      levels(this.starRatings, 5),
      levels(this.reviewRating, 10),
    ];
    return (
      !!(this.priceRange.lower || this.priceRange.upper || this.keyword) ||
      isOn(this.adultsOnly) ||
      lists.some(({ length }) => length > 0)
    );
  }

  getTotalFromGuests(): number {
    return totalGuestsFromParam(this['guests[]']);
  }

  /** The API's query. */
  toHttpParams(withoutRadius = false): HttpParams {
    return new HttpParams({ fromObject: this.query(withoutRadius) });
  }

  toArray(withoutRadius = false): HotelSearchRecord {
    const entries = Object.entries({ 'specials[]': [''], ...this.query(withoutRadius) });
    return Object.fromEntries(
      entries.map(([name, values]) => [name, joints[name] ? values.join(joints[name]) : values[0]]),
    );
  }

  /** The values of each key, in the API's order. A key without any is left out. */
  private query(withoutRadius: boolean): Record<string, string[]> {
    const query = {
      checkin: [this.checkinIso],
      checkout: [this.checkoutIso],
      destination: [this.destination],
      keyword: [this.keyword],
      rooms: [this.rooms],
      longitude: [textOf(this.longitude)],
      latitude: [textOf(this.latitude)],
      sort_criteria: [this.sortCriteria],
      sort_value: [this.sortValue],
      sort_order: [this.sortOrder],
      per_page: [String(this.perPage)],
      page: [String(this.page)],
      currency: [this.currency],
      price_low: [this.priceRange.lower],
      price_high: [this.priceRange.upper],
      'neighborhoods[]': [...this.neighborhoods, ...this.airports].map(String),
      'star_ratings[]': levels(this.starRatings, 5),
      'amenities[]': this.amenities,
      'guests[]': this['guests[]'].split('|'),
      'accommodation_types[]': this.accommodationTypes,
      'specials[]': this.specials,
      adults_only: isOn(this.adultsOnly) ? ['true'] : [],
      trip_reason: this.businessTrip === 'true' ? ['business'] : [],
      radius: withoutRadius ? [] : [textOf(this.radius)],
      'review_ratings[]': levels(this.reviewRating, 10),
      locationCountryCode: this.locationCountryCode ? [this.locationCountryCode] : [],
      locationType: this.locationType ? [this.locationType] : [],
    };
    return Object.fromEntries(Object.entries(query).filter(([, values]) => values.length));
  }
}

/** 0 counts as none. */
const textOf = (value?: Degrees) => (Number(value) === 0 ? '' : String(value ?? ''));

const isOn = (flag: HotelSearch['adultsOnly']) => flag === true || flag === 'true';

/** All from the chosen level up to the highest. The first one is no filter, nor is any that does not exist. */
function levels(chosen: string | undefined, highest: number): string[] {
  const lowest = Math.ceil(Number(chosen));
  if (!(lowest > 1 && lowest <= highest)) return [];
  return Array.from({ length: highest - lowest + 1 }, (_, index) => String(lowest + index));
}
