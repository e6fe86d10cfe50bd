interface Outcome {
  /** In words for people. */
  about: string;
  /** Code and description. */
  refusal?: readonly [error_code: string, error_description: string];
  /** By this factor the rate has changed meanwhile. */
  change?: number;
  /** Nobody says to what. */
  isUntold?: boolean;
  /** It is booked, but nobody is told. */
  isLost?: boolean;
}

/** What becomes of a booking, by the last name of its first guest. */
export const outcomes: Record<string, Outcome> = {
  Pricechange: { about: 'the room costs more now', change: 1.05 },
  Pricedrop: { about: 'the room costs less now, told in few words', change: 0.95 },
  Pricesecret: { about: 'the room costs more now, nobody says how much', change: 1.05, isUntold: true },
  Soldout: { about: 'the room is sold out', refusal: ['ROOM_SOLDOUT', 'This room has just been sold.'] },
  Badcard: {
    about: 'the card is refused',
    refusal: ['INVALID_CC_TOKEN', 'Your card was refused. Please use another one.'],
  },
  Inprogress: {
    about: 'another booking is under way',
    refusal: ['BOOKING_IN_PROGRESS', 'You are booking this hotel already.'],
  },
  Systemerror: { about: 'the API fails', refusal: ['SYSTEM_ERROR', 'Supplier fault 5013'] },
  Timeout: {
    about: 'the offer has expired',
    refusal: ['INVALID_RESTBOOKINGTOKEN', 'The token has expired.'],
  },
  Fraud: {
    about: 'refused with a reason',
    refusal: [
      'FRAUD_BEHAVIOUR_DETECTED',
      'We could not verify this booking. <b>Please call our support.</b>',
    ],
  },
  Lost: { about: 'booked, but the answer gets lost', isLost: true },
};
