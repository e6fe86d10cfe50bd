/*
 * Describes each sample city by what its hotels are made of: how many there are, what they cost,
 * where they stand, and the parts of their names and pictures. Callers come with a SamplePlace;
 * townOf splits its name, cityOf keeps the city, and localityOf uses that as the key of the table.
 * The text before the first comma of a place's name therefore has to match a key exactly, accents
 * included. The pictures of a hotel start from the scenes given here.
 */
import type { SamplePlace } from '../core/places.ts';

/** What hotels in a sample place are like, by the name of its city. */
export interface Locality {
  /**
   * The search tests expect this many results in a place, known hotels included: 60, or 1000 in
   * New York. They ask for 1000 to a page, so a larger number would no longer come back whole.
   */
  hotels: number;
  /** Dollars for a night in a usual hotel of three stars. */
  dollars: number;
  /** Miles and compass degrees from the middle. */
  quarters: readonly (readonly [name: string, miles: number, degrees: number])[];
  /** Codes of those with hotels around them. */
  airports: readonly string[];
  /** Of its pictures, beside those that fit everywhere. */
  scenes: readonly string[];
  /** "#" stands where one of the names belongs. */
  patterns: readonly string[];
  /**
   * "Hotel #" with "do Cais" reads "Hotel do Cais". Names have to differ within a place, so there
   * should be at least as many pairs of pattern and name as hotels: Lisbon has 6 times 12, which
   * is 72 for 60 hotels, and New York has 25 times 40, exactly the 1000 it needs.
   */
  names: readonly string[];
  isResort?: boolean;
}

/**
 * Splits at a comma followed by one space, and trims nothing. Where a text goes on in a second
 * string, the first must end in ", ", or two entries run together: "# Lofts" and "The # Club"
 * would become "# LoftsThe # Club".
 */
const list = (texts: string) => texts.split(', ');

/**
 * Shared by five cities: New York and Denver use it as it is, while Miami, Dubai and Malé put a
 * pattern of their own in front. Taking one away costs New York 40 of its 1000 pairs, which leaves
 * fewer pairs than hotels.
 */
const english = list(
  'Hotel #, The # Inn, # Suites, The #, # Court, # Lodge, The # Grand, # Place, # Rooms, Club #, # Lofts, ' +
    'The # Club, # Plaza, Park #, # Terrace, Little #, The # Arms, # Towers, # Yard, The Old #, # Corner, ' +
    '# Gardens, New #, # Guest House, Villa #',
);

/**
 * Quarters are placed by compass, clockwise from north: Belém, 3.8 miles at 255 degrees, lies
 * about 3.7 miles west and 1 south. A place may have no airport, as Interlaken does, so readers
 * must cope with an empty list. Give each place at least two scenes: picturesOf adds three and
 * takes every second one, so with only four in all the first and third picture would show the same
 * scene. In Lisbon the first card gets oldtown-day, pool-dawn and terrace-day.
 */
const localities: Record<string, Locality> = {
  Lisbon: {
    hotels: 60,
    dollars: 95,
    quarters: [
      ['Baixa', 0.5, 174],
      ['Avenidas Novas', 1.1, 5],
      ['Alfama', 0.7, 125],
      ['Campo de Ourique', 1.4, 268],
      ['Graça', 1, 85],
      ['Alvalade', 2.2, 12],
      ['Chiado', 0.7, 205],
      ['Arroios', 0.9, 45],
      ['Campolide', 1.4, 315],
      ['Príncipe Real', 0.8, 240],
      ['Parque das Nações', 3.4, 27],
      ['Alcântara', 2.2, 245],
      ['Belém', 3.8, 255],
    ],
    airports: ['LIS'],
    scenes: ['oldtown', 'harbour', 'pool'],
    patterns: list('Hotel #, Casa #, Pensão #, Solar #, Residencial #, Pátio #'),
    names: list(
      'do Cais, da Fonte, das Andorinhas, do Limoeiro, da Calçada, do Farol, das Oliveiras, do Azulejo, ' +
        'da Bica Velha, do Elétrico, da Lua, dos Navegantes',
    ),
  },
  Barcelona: {
    hotels: 60,
    dollars: 110,
    quarters: [
      ['Eixample', 0.6, 350],
      ['Barri Gòtic', 0.5, 150],
      ['El Born', 0.8, 115],
      ['Gràcia', 1.2, 335],
      ['Barceloneta', 1.3, 140],
      ['Poblenou', 2.1, 80],
    ],
    airports: ['BCN'],
    scenes: ['harbour', 'coast', 'pool'],
    patterns: list('Hotel #, Casa #, Hostal #, Pensió #, Residència #, Palau #'),
    names: list(
      'Port Antic, de la Font, del Llimoner, Mirador Blau, de les Orenetes, del Tramvia, Sant Roc Vell, ' +
        'de la Lluna, del Forner, Terrat Alt, de les Palmeres, del Far',
    ),
  },
  Rome: {
    hotels: 60,
    dollars: 115,
    quarters: [
      ['Monti', 0.6, 200],
      ['Centro Storico', 1.3, 255],
      ['Trastevere', 2.1, 225],
      ['Prati', 1.9, 285],
      ['Testaccio', 2, 200],
      ['San Lorenzo', 0.9, 110],
    ],
    airports: ['FCO', 'CIA'],
    scenes: ['oldtown', 'pool'],
    patterns: list('Hotel #, Albergo #, Casa #, Locanda #, Residenza #, Palazzo #'),
    names: list(
      'Terrazza Alta, del Glicine, delle Rondini, del Fornaio, della Lanterna, dei Limoni, del Pozzo, ' +
        'della Luna, dei Pini, del Cortile, delle Arance, del Vicolo',
    ),
  },
  Oslo: {
    hotels: 60,
    dollars: 130,
    quarters: [
      ['Sentrum', 0.4, 280],
      ['Grünerløkka', 0.9, 10],
      ['Frogner', 1.5, 285],
      ['Bjørvika', 0.5, 160],
      ['Gamle Oslo', 1, 110],
      ['Majorstuen', 1.7, 310],
    ],
    airports: ['OSL'],
    scenes: ['harbour', 'mountains', 'ship'],
    patterns: list('Hotel #, # Hotell, # Gjestehus, Pensjonat #, # Brygge, Gamle #'),
    names: list(
      'Fjordlys, Nordvik, Skogheim, Havblikk, Bjørkely, Solvang, Fyrtårnet, Granli, Måken, Vinterhagen, ' +
        'Tjeldet, Elvebredden',
    ),
  },
  Interlaken: {
    hotels: 60,
    dollars: 140,
    quarters: [
      ['Interlaken West', 0.5, 250],
      ['Interlaken Ost', 0.6, 60],
      ['Unterseen', 0.8, 290],
      ['Matten', 0.8, 170],
      ['Bönigen', 2, 70],
      ['Wilderswil', 1.8, 180],
    ],
    airports: [],
    scenes: ['mountains', 'road'],
    patterns: list('Hotel #, Gasthof #, Pension #, Chalet #, Berghaus #, Landgasthaus #'),
    names: list(
      'Seeblick, Alpenglühn, Enzian, Murmeltier, Gletschertor, Lindenhof, Silberdistel, Steinadler, ' +
        'Heuboden, Zur Säge, Arvenholz, Föhnwind',
    ),
  },
  Cancún: {
    hotels: 60,
    dollars: 120,
    quarters: [
      ['Zona Hotelera', 5, 105],
      ['Centro', 0.4, 90],
      ['Puerto Juárez', 2.8, 35],
      ['Puerto Cancún', 2.1, 80],
      ['Playa Delfines', 6.9, 147],
    ],
    airports: ['CUN'],
    scenes: ['coast', 'island', 'pool'],
    patterns: list('Hotel #, Casa #, Villas #, Hacienda #, Posada #, Gran Resort #'),
    names: list(
      'Sol y Palma, Arena Clara, del Caracol, Laguna Verde, Luna de Agua, Pelícano, Brisa del Este, ' +
        'Las Gaviotas, Flor de Sal, Tortuga Blanca, Mar de Fondo, Dos Ceibas',
    ),
    isResort: true,
  },
  'Punta Cana': {
    hotels: 60,
    dollars: 135,
    quarters: [
      ['Bávaro', 9, 335],
      ['Cabeza de Toro', 5.6, 15],
      ['Punta Cana Village', 0.9, 90],
      ['Cap Cana', 5, 200],
      ['El Cortecito', 9.8, 338],
    ],
    airports: ['PUJ'],
    scenes: ['island', 'coast', 'pool'],
    patterns: list('# Resort, Hotel #, Villas #, # Beach Club, Casa #, Gran #'),
    names: list(
      'Coral Bay, Cocotal, Faro Blanco, Agua Mansa, Palmar, Cayo Lindo, Isla Serena, Uva de Playa, ' +
        'Siete Olas, Arrecife, Caña Dulce, Manatí',
    ),
    isResort: true,
  },
  Miami: {
    hotels: 60,
    dollars: 135,
    quarters: [
      ['South Beach', 4, 71],
      ['Downtown', 1.2, 324],
      ['Brickell', 0.7, 267],
      ['Wynwood', 3, 351],
      ['Little Havana', 1.7, 275],
      ['Coconut Grove', 3.7, 240],
      ['Coral Gables', 4.6, 258],
    ],
    airports: ['MIA', 'FLL'],
    scenes: ['coast', 'skyline', 'pool'],
    patterns: ['The # House', ...english],
    names: list(
      'Palmetto, Sandpiper, Seagrape, Tamarind, Heron, Banyan, Conch, Mangrove, Regatta, Sunray, Pelican, ' +
        'Hibiscus',
    ),
  },
  'New York': {
    hotels: 1000,
    dollars: 160,
    quarters: [
      ['Midtown', 3, 20],
      ['SoHo', 0.8, 5],
      ['Chelsea', 2.1, 9],
      ['Financial District', 0.3, 201],
      ['Times Square', 3.5, 17],
      ['Lower East Side', 1, 70],
      ['Upper West Side', 5.2, 21],
      ['Williamsburg', 2.7, 84],
      ['Greenwich Village', 1.4, 12],
      ['Brooklyn Heights', 1.7, 141],
      ['Upper East Side', 4.9, 30],
      ['East Village', 1.6, 40],
      ['Tribeca', 0.3, 357],
      ['Long Island City', 4.1, 54],
      ['Harlem', 7, 25],
      ['Gramercy', 1.9, 26],
      ['Park Slope', 3.4, 155],
      ['Hell’s Kitchen', 3.7, 15],
    ],
    airports: ['JFK', 'LGA', 'EWR'],
    scenes: ['skyline', 'ship', 'harbour'],
    patterns: english,
    names: list(
      'Alder, Ferry Yard, Brightwater, Copperfield, Dovecote, Eastlight, Fernhill, Goldfinch, Harrow, ' +
        'Ironbridge, Juniper, Kestrel, Larkspur, Millstone, Northlight, Oakhurst, Pennant, Quill, Rosewell, ' +
        'Saltbox, Thistle, Umber, Vesper, Wren, Yarrow, Zephyr, Ashlar, Birchwood, Cobalt, Driftwood, Ember, ' +
        'Foxglove, Granary, Hazel, Inkwell, Jasper, Kingfisher, Linden, Marigold, Nightingale',
    ),
  },
  Denver: {
    hotels: 60,
    dollars: 105,
    quarters: [
      ['Downtown', 0.6, 350],
      ['LoDo', 1.1, 340],
      ['Capitol Hill', 0.6, 115],
      ['RiNo', 1.7, 20],
      ['Cherry Creek', 2.8, 140],
      ['Highland', 1.7, 310],
    ],
    airports: ['DEN'],
    scenes: ['mountains', 'road'],
    patterns: english,
    names: list(
      'High Plains, Aspen Gate, Bluestem, Cottonwood, Elk Run, Foothill, Granite, Larch, Prairie Star, ' +
        'Red Rock Yard, Sagebrush, Switchback',
    ),
  },
  Dubai: {
    hotels: 60,
    dollars: 125,
    quarters: [
      ['Downtown Dubai', 0.6, 200],
      ['Business Bay', 1.4, 190],
      ['Jumeirah', 0.7, 285],
      ['Deira', 5, 50],
      ['Bur Dubai', 3.4, 30],
      ['Al Barsha', 10.5, 219],
    ],
    airports: ['DXB'],
    scenes: ['dunes', 'skyline', 'pool'],
    patterns: ['# Hotel', ...english],
    names: list(
      'Dune Court, Dhow, Saffron, Falcon, Date Palm, Oryx, Pearl Diver, Amber Sand, Souk Gate, Oasis Lamp, ' +
        'Ghaf Tree, Silver Gazelle',
    ),
  },
  Tokyo: {
    hotels: 60,
    dollars: 120,
    quarters: [
      ['Shinjuku', 3.1, 60],
      ['Shibuya', 3.2, 115],
      ['Ginza', 6.6, 95],
      ['Asakusa', 9, 70],
      ['Ueno', 8, 65],
      ['Nakano', 2.2, 15],
    ],
    airports: ['HND'],
    scenes: ['skyline', 'mountains'],
    patterns: list('Hotel #, Ryokan #, # Inn, # Tokyo, Guesthouse #, # Terrace'),
    names: list(
      'Kawabe, Tsubame, Momiji, Akari, Hoshizora, Yuzu, Minato, Sazanami, Kaede, Chidori, Asagao, Komorebi',
    ),
  },
  Malé: {
    hotels: 60,
    dollars: 180,
    quarters: [
      ['Henveiru', 0.3, 60],
      ['Maafannu', 0.4, 300],
      ['Hulhumalé', 4, 30],
      ['Villingili', 1.5, 255],
      ['North Malé Atoll', 8, 5],
    ],
    airports: ['MLE'],
    scenes: ['island', 'coast', 'pool'],
    patterns: ['# House', ...english],
    names: list(
      'Lagoon, Coral Garden, Manta, Sandbank, Frangipani, Blue Hole, Fisher, Starfish, Tide, Breadfruit, ' +
        'Moonfish, Sea Almond',
    ),
    isResort: true,
  },
};

/** "Miami, FL, United States" as the API writes it. */
export function townOf({ name, countryCode }: SamplePlace) {
  // The last part is the country, so a state is there only if two or more parts follow the city:
  // "Miami, FL, United States" gives FL, while a name with just a city and a country gives an
  // empty state. The country itself comes from the code of the place, not from this text.
  const [city, ...region] = name.split(', ');
  return { city, state: region.length > 1 ? region[0] : '', country: countryCode };
}

/**
 * The known hotels are listed under the same kind of key, so a change in how a city is cut out of
 * a name has to suit both tables.
 */
export const cityOf = (place: SamplePlace) => townOf(place).city;

/**
 * A city without an entry gives undefined, and picturesOf and galleryOf would then throw on
 * reading its scenes. A new sample place therefore needs its entry in the table as well.
 */
export const localityOf = (place: SamplePlace) => localities[cityOf(place)];
