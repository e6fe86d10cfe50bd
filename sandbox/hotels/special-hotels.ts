import type { KnownHotel } from './known-hotels.ts';
import { roomsOfEveryKind, roomsOfEveryCharge } from './rooms/known-rooms.ts';

/** Runs where markup is shown as it came. */
const SCRIPT =
  '<script>document.title = "Taken over"</script>' +
  `<img src="x" onerror="document.title = 'Taken over'">` +
  `<a href="javascript:document.title = 'Taken over'" onclick="document.title = 'Taken over'">Our menu</a>`;

interface SpecialHotel extends KnownHotel {
  name: string;
  /** What the app can be tried with here. */
  sample: string;
}

/** In Denver, so that they are in nobody's way. */
export const specialHotels: readonly SpecialHotel[] = [
  {
    name: 'Hotel High Plains',
    sample: '60 pictures and 30 rooms',
    where: ['Downtown', 0.3, 350],
    stars: 4,
    gallerySize: 60,
    rooms: 30,
  },
  {
    name: 'The Nine Larches',
    sample: 'nine rooms, one of each kind',
    where: ['LoDo', 0.9, 330],
    feeDollars: 9,
    rooms: roomsOfEveryKind,
  },
  {
    name: 'The Blank Wall',
    sample: 'no pictures, a single page of reviews',
    where: ['RiNo', 1.5, 25],
    reviews: 6,
    pictures: [],
  },
  {
    name: 'Three Pines Lodge',
    sample: 'three pages of reviews',
    where: ['Highland', 1.6, 300],
    rating: 8.4,
    reviews: 25,
  },
  {
    name: 'The Full House',
    sample: 'sold out once it is opened',
    where: ['Capitol Hill', 0.5, 110],
    soldOut: true,
  },
  {
    name: 'The Empty Saddle',
    sample: 'an empty list of rooms',
    where: ['Downtown', 0.5, 10],
    rooms: [],
  },
  {
    name: 'The Rising Tide',
    sample: 'dearer as soon as a room is chosen',
    where: ['Cherry Creek', 2.5, 140],
    riseOfPrice: 1.05,
  },
  {
    name: 'Bed/Breakfast; 50% #1?',
    sample: 'signs in its name that mean something in an address',
    where: ['Capitol Hill', 0.8, 120],
  },
  {
    name: 'The Copywriter’s Arms',
    sample: 'descriptions with a script in them, which must not run',
    where: ['RiNo', 1.8, 15],
    about: `Twelve rooms above a pub.${SCRIPT}`,
    rooms: [
      { type: 'Room Above the Bar', description: `With a sloping floor.${SCRIPT}`, pictures: ['room-dusk'] },
    ],
  },
  {
    name: 'The Changing Guard',
    sample:
      'rooms to pay with credits, at the hotel, and without credits; the last one is gone once it is chosen',
    where: ['LoDo', 0.7, 300],
    stars: 4,
    dollars: 128,
    publicDollars: 164,
    rooms: roomsOfEveryCharge,
  },
];
