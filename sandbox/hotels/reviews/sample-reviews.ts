/**
 * Supplies the fixed pool of thirty reviews that fill a hotel's pages after those its members have
 * posted. `sampleReview` starts at ten times the hotel's number, adds the index of the review and
 * wraps round at the end, so a hotel with more than thirty repeats them. The order of the entries
 * therefore decides what a hotel shows, and adding or removing one changes the picks. Ratings are
 * shifted by the hotel's average less 8.8, then capped: 9.6 becomes 8.8 at a hotel with 8.0, and
 * 10 at one with 9.4.
 */
interface SampleReview {
  /** At a hotel that has 8.8. */
  rating: number;
  /**
   * Without one the guest is shown as Anonymous.
   */
  name?: string;
  /**
   * When left out it becomes an empty string, the same value that a review posted by a member
   * carries.
   */
  source?: string;
  /**
   * Blanks the date of the stay, which otherwise lies nine days before the review. The date of the
   * review is still given.
   */
  hidesStay?: boolean;
  /**
   * Passed on apart from `cons` and `text`, so a review may consist of this alone.
   */
  pros?: string;
  /**
   * Passed on as it stands: one entry holds a tag and an ampersand, and nothing here escapes them.
   */
  cons?: string;
  /**
   * The paging test joins `pros`, `cons` and this, and expects no repeats. Entries must differ in
   * the three taken together, and no more than one can lack them all.
   */
  text?: string;
}

/** What guests say. Any part can be missing. */
export const sampleReviews: readonly SampleReview[] = [
  {
    rating: 9.6,
    name: 'Marguerite',
    source: 'EPS',
    pros: 'The terrace at seven in the morning, with the ferries below and nobody else up.',
    cons: 'The lift is small. Two suitcases, or one person.',
  },
  {
    rating: 8,
    source: 'BKG',
    text: 'Ten minutes on foot from the airport train, quiet rooms at the back. We came on a stand-by seat past midnight and the desk still found us soup.',
  },
  {
    rating: 6.4,
    name: 'Tomasz',
    source: 'EPS',
    hidesStay: true,
    pros: 'Location, breakfast, beds.',
    cons: 'Our room faced the street.',
  },
  { rating: 9, name: 'Priya', source: 'AGD', pros: 'Everything.' },
  { rating: 9.2, name: 'Joaquim', source: 'BKG', pros: 'They kept our bags until the evening flight.' },
  { rating: 7.1, source: 'EPS', cons: 'Breakfast ends at ten, and ten means ten.' },
  {
    rating: 8.8,
    name: 'Anneli',
    pros: 'Blackout curtains that really are.',
    cons: 'Only one socket by the bed.',
    text: 'I fly at night and sleep by day. This was the first hotel in months where that worked.',
  },
  {
    rating: 10,
    name: 'Kofi',
    source: 'PCN',
    text: 'Third time here. Still the same man at the desk, still the same joke.',
  },
  {
    rating: 5.2,
    name: 'Greta',
    source: 'BKG',
    cons: 'The tap dripped all night, and the next room had a party.',
  },
  { rating: 8.5, name: 'Sam', source: 'EPS', hidesStay: true },
  { rating: 9.4, name: 'Noor', source: 'AGD', pros: 'A bath tub, at this price!' },
  {
    rating: 7.8,
    source: 'PCN',
    pros: 'Clean and simple.',
    cons: 'A bit far from the centre for a short layover.',
  },
  {
    rating: 8.1,
    name: 'Matteo',
    source: 'BKG',
    text:
      'We missed the last seat home and needed a bed at eleven at night. The room was ready within minutes, ' +
      'somebody had thought of toothbrushes, and in the morning they printed our new listing without being asked. ' +
      'The corridor smells a little of paint, the pillows are on the soft side, and the coffee is better two ' +
      'doors down the street. None of that matters when people are this kind to you after a long day at a gate.',
  },
  {
    rating: 9.1,
    name: 'Ingrid',
    source: 'EPS',
    pros: 'Fast WiFi, strong shower.',
    cons: 'No iron in the room.',
  },
  { rating: 6.9, name: 'Paul', source: 'AGD', cons: 'Check-in took <b>half an hour</b> & two forms.' },
  { rating: 9.7, name: 'Salma', source: 'BKG', pros: 'The view. Just the view.' },
  { rating: 8.3, source: 'EPS', text: 'Good for one night, and we would stay for two.' },
  { rating: 7.4, name: 'Oskar', source: 'PCN', pros: 'Friendly people.', cons: 'Thin walls.' },
  { rating: 9, name: '李娜', source: 'AGD', pros: '早餐很好,房间安静。' },
  {
    rating: 8.9,
    name: 'Beatriz',
    source: 'BKG',
    text: 'They lent us an umbrella and never asked for it back.',
  },
  { rating: 9.3, name: 'Yusuf', source: 'EPS', pros: 'A crib was already there when we arrived.' },
  {
    rating: 4.8,
    source: 'BKG',
    cons: 'Not the room in the pictures.',
    text: 'It had no window to speak of.',
  },
  {
    rating: 8.6,
    name: 'Chloe',
    source: 'PCN',
    pros: 'Close to everything.',
    cons: 'Everything is close to it.',
  },
  { rating: 9.9, name: 'Dmitri', source: 'AGD', text: 'Perfect. 👌' },
  { rating: 7.7, name: 'Hana', source: 'EPS', hidesStay: true, pros: 'Good desk for working.' },
  { rating: 8.2, name: 'Liam', source: 'BKG', cons: 'The pool was colder than the sea.' },
  { rating: 9.5, name: 'Aroha', source: 'EPS', pros: 'Fruit and tea all day, for free.' },
  { rating: 8.4, source: 'AGD', pros: 'Quiet street.', cons: 'Steep street.' },
  { rating: 6.1, name: 'Viktor', source: 'PCN', cons: 'The heating knows two states.' },
  { rating: 9, name: 'Elena', source: 'BKG', text: 'My mother wants to move in.' },
];
