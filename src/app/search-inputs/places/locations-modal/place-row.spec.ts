import { iconOf, PlaceRow } from './place-row';

it.each<{ row: PlaceRow; icon: string; withoutApi?: string }>([
  { row: { section: 'currentLocation', resultType: 'city' }, icon: 'locate', withoutApi: 'locate' },
  { row: { section: 'airport' }, icon: 'airplane', withoutApi: 'airplane' },
  { row: { resultType: 'trainStation' }, icon: 'train' },
  { row: { types: ['hotel', 'poi'] }, icon: 'business' },
  { row: { resultType: 'multicity' }, icon: 'location' },
  { row: { section: 'hotels', resultType: 'airport' }, icon: 'location' },
  { row: {}, icon: 'location' },
])('$row has the icon "$icon"', ({ row, icon, withoutApi = 'location' }) => {
  expect(iconOf(row, true)).toBe(`${icon}-outline`);
  expect(iconOf(row, false)).toBe(`${withoutApi}-outline`);
});
