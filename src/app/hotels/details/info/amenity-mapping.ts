/** How the app shows an amenity. */
export interface AmenityMapping {
  /** A symbol of the app's sprite. One row has none. */
  readonly icon: string;
  /** A translation key. */
  readonly name: string;
  /** What suppliers call it. */
  readonly names: readonly string[];
  /**
   * Set for four rows: 1 for Pay Later, 3 for All Inclusive, 4 for Free Wifi and 5 for Free
   * Breakfast. The numbers have a gap and don't follow the rows' places in the table, so a row can
   * be moved without changing them. AmenityService.listAmenities doesn't sort by them: it keeps
   * the order in which the hotel's amenities come. Whoever reads this field must expect undefined,
   * which in a subtraction gives NaN and so no usable sort order.
   */
  readonly order?: number;
  /** Of the icon. */
  readonly class?: string;
}

/** A supplier's text stands in one row only. */
export const amenityMappings: readonly AmenityMapping[] = [
  {
    name: 'Laundry Service',
    icon: 'icon-laundry',
    names: ['Laundry', 'Dry cleaning', 'Laundry facilities', 'Dry cleaning/laundry service'],
  },
  {
    name: 'Airport Shuttle',
    icon: 'icon-airport-shuttle',
    names: ['Free airport transportation - pickup', 'Free airport shuttle', 'Free airport transportation'],
  },
  { name: 'Airport Shuttle Available', icon: 'icon-airport-shuttle', names: ['Airport Shuttle'] },
  {
    name: 'Spa Services',
    icon: 'icon-spa-services',
    names: ['Spa services on site', 'Spa treatment room(s)', 'Full-service spa'],
  },
  { name: 'Free Parking', icon: 'icon-parking', names: ['Free self parking', 'Free Parking'] },
  { name: 'Pet Friendly', icon: 'icon-dog', names: ['Pets allowed'] },
  { name: 'Iron Board', icon: 'icon-iron', names: ['Iron Board'] },
  { name: 'Pay Later', icon: 'icon-clock', names: ['pay later'], order: 1 },
  { name: 'All Inclusive', icon: 'icon-sandals', names: ['all-inclusive'], order: 3 },
  { name: '24-Hour Front Desk', icon: 'icon-reception', names: ['24-Hour Front Desk'] },
  { name: 'Accessible Bathroom', icon: 'icon-bathroom', names: ['Accessible bathroom'] },
  { name: 'Bar', icon: 'icon-minibar', names: ['Bar/Lounge', 'Bar'] },
  {
    name: 'Free Breakfast',
    icon: 'icon-breakfast',
    names: [
      'Free Breakfast',
      'Continental Breakfast',
      'Breakfast Buffet',
      'Breakfast for 1',
      'Breakfast for 2',
    ],
    order: 5,
  },
  { name: 'Business Center', icon: 'icon-business', names: ['Business center'] },
  {
    name: 'Free Wifi',
    icon: 'icon-wifi',
    names: ['Free WiFi', 'Free High-Speed Internet', 'Free Wireless Internet'],
    order: 4,
  },
  { name: 'In-room Accessibility', icon: '', names: ['Handicapped Room'] },
  { name: 'Luggage Storage', icon: 'icon-luggage', names: ['Baggage Storage', 'Luggage storage'] },
  {
    name: 'Fitness Center',
    icon: 'icon-health-club',
    names: ['Fitness Center', 'Fitness Facilities', '24-hour fitness facilities'],
  },
  {
    name: 'Restaurant',
    icon: 'icon-restaurant',
    names: ['Restaurant', 'Restaurant(s)', 'Restaurant With Dining Menu'],
  },
  { name: 'Parking Available', icon: 'icon-parking', names: ['Parking (Nominal Fee)', 'Parking'] },
  { name: 'Room Safe', icon: 'icon-in-room-safe', names: ['Safe'] },
  { name: 'Ironing Service', icon: 'icon-iron', names: ['Ironing service'] },
  { name: 'Air Conditioning', icon: 'icon-air-conditioning', names: ['Air Conditioning'] },
  { name: 'Currency Exchange', icon: 'icon-exchange', names: ['Currency Exchange'] },
  { name: 'Housekeeping', icon: 'icon-housekeeping', names: ['Daily maid service'] },
  { name: 'Elevator', icon: 'icon-elevator', names: ['Elevator/lift'] },
  { name: 'Parking Available', icon: 'icon-parking', names: ['Self parking (surcharge)'] },
  {
    name: 'Swimming Pool',
    icon: 'icon-pool',
    names: ['pool', 'Swimming Pool', 'Outdoor pool', 'Indoor pool'],
  },
  { name: 'Pet Friendly', icon: 'icon-pet', names: ['Pet Friendly'] },
  { name: 'NOT All Inclusive', icon: 'remove-circle', names: ['NOT_ALL_INCLUSIVE'], class: 'warning' },
];
