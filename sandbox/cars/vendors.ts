export interface Vendor {
  name: string;
  /** Where at the airport it is. Some say nothing. */
  counter: string;
  /** Its cars are paid with a card as they are booked, others at the counter. */
  needsCard?: true;
  /** Its amounts come as texts. */
  writesTexts?: true;
}

const HALL = 'Counter in the arrivals hall';
const SHUTTLE = 'Shuttle bus from the terminal, every 15 minutes';

/** The first nine have exclusive rates for members. */
export const vendors: readonly Vendor[] = [
  { name: 'NATIONAL', counter: HALL, needsCard: true },
  { name: 'HERTZ', counter: HALL },
  { name: 'ADVANTAGE', counter: SHUTTLE, needsCard: true, writesTexts: true },
  { name: 'AVIS', counter: HALL, writesTexts: true },
  { name: 'BUDGET', counter: '', needsCard: true },
  { name: 'DOLLAR', counter: SHUTTLE },
  { name: 'THRIFTY', counter: SHUTTLE, needsCard: true },
  { name: 'ENTERPRISE', counter: HALL },
  { name: 'ALAMO', counter: '', writesTexts: true },
  { name: 'FIREFLY', counter: SHUTTLE },
  { name: 'GREEN MOTION', counter: SHUTTLE, needsCard: true },
  { name: 'FOX', counter: HALL, needsCard: true, writesTexts: true },
  { name: 'ACE', counter: '' },
  { name: 'U-SAVE', counter: SHUTTLE, writesTexts: true },
  { name: 'PAYLESS', counter: HALL, needsCard: true },
  { name: 'AMERICA_CAR_RENTAL', counter: '', needsCard: true },
  { name: '24HOUR RENT A CAR', counter: `${SHUTTLE}, and at night whenever the desk is called` },
  { name: 'Halden Rent', counter: '' },
  { name: 'Larkfield Cars', counter: HALL, needsCard: true },
  { name: 'Palmway Rental', counter: HALL },
];
