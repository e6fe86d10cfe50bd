/**
 * Marks the sample stays that behave unlike the others, for the code that stores, shows and
 * cancels them; it looks them up by the exact name of the hotel and treats a stay without an entry
 * as a plain one.
 */
interface HardStay {
  /** What the app can be tried with. */
  about: string;
  /**
   * A room can be cancelled alone, and the record says that the whole can't be.
   */
  isOneByOne?: true;
  isRefundUnknown?: true;
  /**
   * The stay remembers this refusal in `wasRefused`, so the next attempt goes through.
   */
  refusesFirst?: true;
  cannotBeShown?: true;
  lacksPictureAndPlace?: true;
  /**
   * The number gets "-2" at its end, also within the confirmations of its rooms.
   */
  hasHyphen?: true;
}

/** Stays that are hard to show or to cancel, by their hotels. */
export const hardStays: Record<string, HardStay> = {
  'Hostal del Llimoner': { about: 'its two rooms are cancelled one by one', isOneByOne: true },
  'Pensão da Bica Velha': {
    about: 'the supplier has yet to confirm that one of two rooms is cancelled',
    isOneByOne: true,
  },
  'Hotel Fjordlys': { about: 'nobody knows what is given back', isRefundUnknown: true },
  'Berghotel Seeblick': { about: 'a cancellation is refused the first time', refusesFirst: true },
  'Hotel Kawabe': { about: 'a past one that can’t be shown any more', cannotBeShown: true },
  'Conch Lodge': {
    about: 'a past one without picture, coordinates and receipt',
    lacksPictureAndPlace: true,
  },
  'Chalet Murmeltier': { about: 'a past one whose number has a hyphen', hasHyphen: true },
  'Hotel Jardim das Amoreiras': { about: 'that of Nils Ferro, which began yesterday' },
};
