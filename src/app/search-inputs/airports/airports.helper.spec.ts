import { AirportsHelper } from './airports.helper';

it('reads the airports of the whole world', () => {
  const codes = Array.from({ length: 5000 }, (_, index) => index.toString(36).padStart(3, '0').toUpperCase());
  const airports = new AirportsHelper().parseAirports(
    codes.map((code, index) => `${code} - Field ${index} - City - ${index / 100} - -${index / 100}`),
  );

  expect(Object.keys(airports)).toHaveLength(5000);
  expect(airports['3UV']).toEqual({
    airportCode: '3UV',
    airportName: 'Field 4999',
    city: 'City',
    lat: '49.99',
    lng: '-49.99',
    name: '3UV - Field 4999, City',
    displayText: '3UV - Field 4999, City',
  });
});
