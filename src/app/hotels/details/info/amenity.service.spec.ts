/*
 * Checks how suppliers' texts turn into the app's amenities, first one at a time and then as a
 * list.
 */
import { AmenityService } from './amenity.service';

describe('AmenityService', () => {
  const service = new AmenityService();

  // The name goes before the description, which counts only if the name is empty or missing: 'Gym'
  // hides a known 'Bar'. Case is ignored, a trailing space is not.
  it.each([
    [{ name: 'FREE WIFI' }, 'Free Wifi'],
    [{ name: 'FREE WIFI ' }, undefined],
    [{ name: 'Pool table' }, undefined],
    [{ name: '', description: 'Bar' }, 'Bar'],
    [{ name: 'Gym', description: 'Bar' }, undefined],
    [{ description: 'pay later' }, 'Pay Later'],
    [{}, undefined],
  ])('knows %o as %s', (amenity, name) => {
    expect(service.getMappedAmenity(amenity).map((row) => row.name)).toEqual(name ? [name] : []);
  });

  it('lists each amenity once, and first those that the app knows', () => {
    // Both parking texts share a row and give one line, while the two pet texts have rows of their
    // own and give two. Bistro is dropped because its description equals a name already listed.
    const texts = ['Tea', 'Free Parking', 'Restaurant', 'Tea', 'Free self parking', 'Pets allowed'];
    const amenities = [
      ...texts.map((description) => ({ description })),
      { name: 'Pet Friendly' },
      { name: 'Bistro', description: 'Restaurant' },
      { name: 'Sauna' },
      {},
    ];

    const { mappedAmenities, keyAmenities } = service.listAmenities(amenities);

    expect(mappedAmenities.map(({ name, icon }) => `${name}: ${icon}`)).toEqual([
      'Free Parking: icon-parking',
      'Restaurant: icon-restaurant',
      'Pet Friendly: icon-dog',
      'Pet Friendly: icon-pet',
      'Tea: icon-fiber_manual_record',
      'Sauna: icon-fiber_manual_record',
    ]);
    // Four rows are known here; Tea and Sauna are not.
    expect(keyAmenities).toEqual(mappedAmenities.slice(0, 4));
    expect(service.listAmenities(null).mappedAmenities).toEqual([]);
  });
});
