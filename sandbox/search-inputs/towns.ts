import { places } from '../core/places.ts';

export type Landmark = 'hotel' | 'poi' | 'trainstation' | 'metrostation';

interface Inside {
  /** As `states.json` writes it. */
  state: string;
  zip: string;
  /** "#" stands where the house number belongs. */
  streets: readonly string[];
  landmarks: Partial<Record<Landmark, string>>;
}

export interface Town extends Inside {
  name: string;
  latitude: number;
  longitude: number;
  countryCode: string;
}

/** A town of which only the name and the position are known. */
export const unknownTown: Inside = { state: '', zip: '', streets: [], landmarks: {} };

const inside: Record<string, Inside> = {
  'Lisbon, Portugal': {
    state: '11',
    zip: '1100-341',
    streets: ['Rua do Miradouro #', 'Rua da Ribeira #'],
    landmarks: {
      hotel: 'Hotel Ribeira Nova',
      poi: 'Lisbon Castle',
      trainstation: 'Lisbon East Station',
    },
  },
  'Barcelona, Spain': {
    state: 'B',
    zip: '08003',
    streets: ['Carrer del Port #', 'Carrer de la Font #'],
    landmarks: {
      hotel: 'Hotel Port Antic',
      poi: 'Barcelona Old Harbour',
      trainstation: 'Barcelona South Station',
    },
  },
  'Rome, Italy': {
    state: '62',
    zip: '00184',
    streets: ['Via del Colle #', 'Via dei Fornai #'],
    landmarks: { hotel: 'Hotel Terrazza Alta', poi: 'Rome Hill Gardens', trainstation: 'Rome North Station' },
  },
  'Oslo, Norway': {
    state: '03',
    zip: '0150',
    streets: ['Havnegata #', 'Skogveien #'],
    landmarks: { hotel: 'Hotel Fjordlys', poi: 'Oslo Harbour Fort', trainstation: 'Oslo Fjord Station' },
  },
  'Interlaken, Switzerland': {
    state: 'BE',
    zip: '3800',
    streets: ['Seeweg #', 'Bergstrasse #'],
    landmarks: {
      hotel: 'Berghotel Seeblick',
      poi: 'Interlaken Cable Car',
      trainstation: 'Interlaken Lake Station',
    },
  },
  'Cancún, Mexico': {
    state: 'ROO',
    zip: '77500',
    streets: ['Calle de la Palma #', 'Avenida del Mar #'],
    landmarks: { hotel: 'Hotel Sol y Palma', poi: 'Cancún Lagoon Park' },
  },
  'Punta Cana, Dominican Republic': {
    state: '42',
    zip: '23000',
    streets: ['Calle del Coco #', 'Calle del Faro #'],
    landmarks: { hotel: 'Coral Bay Resort', poi: 'Punta Cana Lighthouse' },
  },
  'Miami, FL, United States': {
    state: 'FL',
    zip: '33132',
    streets: ['# Harbor Street', '# Palm Avenue'],
    landmarks: { hotel: 'The Palmetto House', poi: 'Miami Bay Gardens', trainstation: 'Miami Bay Station' },
  },
  'New York, NY, United States': {
    state: 'NY',
    zip: '10004',
    streets: ['# Harbor Street', '# Mill Lane'],
    landmarks: {
      hotel: 'Hotel Ferry Yard',
      poi: 'New York Ferry Museum',
      trainstation: 'New York West Station',
    },
  },
  'Denver, CO, United States': {
    state: 'CO',
    zip: '80202',
    streets: ['# Aspen Street', '# Foothill Road'],
    landmarks: { hotel: 'Hotel High Plains', poi: 'Denver Rock Garden', trainstation: 'Denver Hill Station' },
  },
  'Dubai, United Arab Emirates': {
    state: 'DU',
    zip: '00000',
    streets: ['# Dhow Street', '# Palm Grove Road'],
    landmarks: {
      hotel: 'Dune Court Hotel',
      poi: 'Dubai Spice Market',
      metrostation: 'Dubai Creek Metro Station',
    },
  },
  'Tokyo, Japan': {
    state: '13',
    zip: '100-0005',
    streets: ['# Sakura Street', '# Lantern Lane'],
    landmarks: { hotel: 'Hotel Kawabe', poi: 'Tokyo Lantern Garden', trainstation: 'Tokyo South Station' },
  },
  'Malé, Maldives': {
    state: 'MLE',
    zip: '20026',
    streets: ['# Coral Street', '# Fisher Lane'],
    landmarks: { hotel: 'Coral Pier Resort', poi: 'Malé Fish Market' },
  },
  'Boston, MA, United States': {
    state: 'MA',
    zip: '02110',
    streets: ['# Harbor Street', '# Wharf Lane', '# Hartwell Avenue'],
    landmarks: {
      hotel: 'Hotel Long Pier',
      poi: 'Boston Harbor Aquarium',
      trainstation: 'Boston Wharf Station',
    },
  },
  'Lisbon, OH, United States': { state: 'OH', zip: '44432', streets: [], landmarks: {} },
};

/** The sample places, the members' home town, and one whose name stands twice in the world. */
export const towns: readonly Town[] = [
  ...places,
  { name: 'Boston, MA, United States', latitude: 42.3601, longitude: -71.0589, countryCode: 'US' },
  { name: 'Lisbon, OH, United States', latitude: 40.772, longitude: -80.7681, countryCode: 'US' },
].map((place) => ({ ...unknownTown, ...place, ...inside[place.name] }));
