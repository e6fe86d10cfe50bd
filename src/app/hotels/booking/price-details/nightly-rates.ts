import { PricedRoom, toTheCent } from '../booking-sums';

/** What each night costs in each room. All of them add up to the subtotal of the rooms. */
export function nightlyRates({ room, sums }: PricedRoom): number[][] {
  const { nights, number_of_rooms: rooms, nightly_rates, multiple_room_prices } = room;
  const rates = Array.from({ length: rooms * nights }, (_, index) => {
    const ofRoom = multiple_room_prices?.[Math.floor(index / nights)];
    return (
      (ofRoom && ofRoom.subtotal / nights) || (nightly_rates?.[index % nights] ?? sums.rooms / nights / rooms)
    );
  });
  const left = withCredit(rates, sums.rooms - sums.roomsWithCredit);
  return Array.from({ length: rooms }, (_, index) => left.slice(index * nights, (index + 1) * nights));
}

/** Every night takes the same share of it, to the cent. What is too much for a cheap one goes to the others. */
function withCredit(rates: number[], credit: number): number[] {
  const left = [...rates];
  const cheapestFirst = [...rates.keys()].sort((a, b) => rates[a] - rates[b]);
  cheapestFirst.forEach((night, taken) => {
    const share = Math.min(rates[night], toTheCent(credit / (rates.length - taken)));
    left[night] = toTheCent(left[night] - share);
    credit -= share;
  });
  return left;
}
