export interface CardType {
  /** As the system stores and sends the type. */
  code: string;
  /** By which a booking's list of accepted cards names it. */
  short_code: string;
  name: string;
  pattern: RegExp;
  valid_length: number[];
  /** Where each group of digits begins and ends. */
  mask: [start: number, end: number][];
}

const fours: CardType['mask'] = [
  [0, 4],
  [4, 8],
  [8, 12],
  [12, 16],
];

export const cardTypes: CardType[] = [
  {
    code: 'amex',
    short_code: 'A',
    name: 'American Express',
    pattern: /^3[47]/,
    valid_length: [15],
    mask: [
      [0, 4],
      [4, 10],
      [10, 15],
    ],
  },
  {
    code: 'visa',
    short_code: 'V',
    name: 'Visa',
    pattern: /^4/,
    valid_length: [16],
    mask: fours,
  },
  {
    code: 'mc',
    short_code: 'M',
    name: 'MasterCard',
    pattern: /^5[1-5]/,
    valid_length: [16],
    mask: fours,
  },
  {
    code: 'disc',
    short_code: 'D',
    name: 'Discover',
    // In the 622 range the next three digits run from 126 to 925.
    pattern: /^(6011|622(12[6-9]|1[3-9]\d|[2-8]\d\d|9[01]\d|92[0-5])|64[4-9]|65)/,
    valid_length: [16],
    mask: fours,
  },
  {
    code: 'diners',
    short_code: 'DC',
    name: 'Diners Club',
    pattern: /^(30[0-5]\d{11}|3[68]\d{12})$/,
    valid_length: [16],
    mask: [
      [0, 5],
      [5, 9],
      [9, 16],
    ],
  },
];

export const noCardType: CardType = {
  code: '',
  short_code: '',
  name: '',
  pattern: /^$/,
  valid_length: [],
  mask: [],
};
