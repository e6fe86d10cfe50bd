/*
 * Pins how the address of a left checkout becomes the parameters that open it again: first a whole
 * card, then the spellings in which the guests may come.
 */
import { checkoutOf } from './abandoned-checkout';

describe('the checkout that a member left', () => {
  const card = {
    hotel_name: 'Hotel Ribeira Nova',
    hotel_price: 118,
    city: 'Lisbon',
    checkin_date: '2027-06-07',
    checkout_date: '11-06-2027',
  };

  it('opens as it was', () => {
    // The room is encoded twice: reading the query gives "a%2Bb%3D%3D", and the second decoding
    // "a+b==".
    const checkout_url = '?id=000123&room_id=a%252Bb%253D%253D&rooms=1&guests[]=%5B2%5D';
    expect(checkoutOf({ ...card, checkout_url }, 'EUR')).toEqual({
      id: '000123',
      hotelId: '000123',
      hotel_service_id: '000123',
      destination: 'Lisbon',
      hotelName: 'Hotel Ribeira Nova',
      checkin: '2027-06-07',
      checkout: '2027-06-11',
      'guests[]': '2',
      roomId: 'a+b==',
      rooms: '1',
      hotelPrice: 118,
      currency: 'EUR',
      isAbandonHotel: true,
    });
  });

  // The plain name wins over the one with brackets, and repeated values are joined with "|".
  it.each([
    ['guests=2,7', '2,7'],
    ['guests[]=1&guests=2', '2'],
    ['guests[]=[2,7|1]', '2,7|1'],
    ['guests%5B%5D=%255B2%252C7%255D', '2,7'],
    ['guests[]=2,7&guests[]=1', '2,7|1'],
  ])('has the guests of %s', (checkout_url, guests) => {
    expect(checkoutOf({ ...card, checkout_url }, 'USD')).toMatchObject({ 'guests[]': guests });
  });
});
