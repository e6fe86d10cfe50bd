import { money } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { browserScript } from '../server/browser-script.ts';
import { offersFor } from './offer.ts';
import { readRental } from './rental.ts';

/** What the widget offers: a car in Miami next month, paid at the counter. */
function widgetOffer() {
  const search = {
    age: '25',
    pick_up_datetime: `${day(30)}T10:00:00`,
    drop_off_datetime: `${day(33)}T10:00:00`,
    pick_up_location_id: 'MIA',
    drop_off_location_id: 'MIA',
  };
  const rental = readRental(search);
  const offer = offersFor(rental).find(({ car }) => !car.vendor.needsCard)!;
  return {
    car: offer.car.makeModel,
    lines: [offer.car.vendor.name, rental.station.name, `${day(30)} to ${day(33)}, 10:00`],
    total: money(offer.priceIn('USD').total, 'USD'),
    booking: { ...search, id: offer.id },
  };
}

/** The site of another company, whose widget finds and books cars. */
export const widget: Routes = (api) => {
  api.get('/outside/car-widget.js', plain(), async (_request, reply) => {
    const script = await browserScript(new URL('widget.ts', import.meta.url));
    return reply
      .type('text/javascript')
      .send(`(() => {const offer = ${JSON.stringify(widgetOffer())};${script}})();`);
  });
};
