/*
 * Plays the partner's search and booking sites. The app asks one route for the options that
 * remain, and this route checks its query strictly. The pages that members are led to accept any
 * query instead and show it back, so that one can see what the app passed on.
 */
import type { Routes } from '../feature.ts';
import { html } from '../pages/html.ts';
import { listOf, sendPage } from '../pages/page.ts';
import { open, plain } from '../server/authorization.ts';
import { digits, fields, filled, matching, oneOf, optional } from '../server/fields.ts';
import { criteriaFor, inWords, type Chosen } from './engine.ts';
import { lengths } from './fleet.ts';

/** The site of another company, which finds and books cruises. It knows members by their pins. */
export const engine: Routes = (api) => {
  // A month has to be written as its first day, "6/1/2027", which is how the options give it.
  api.get('/outside/cruises/csa/GetSCriteria', plain(), ({ query }) =>
    criteriaFor(
      fields(query, {
        skin: oneOf('583', '636'),
        pin: optional(filled),
        did: optional(digits),
        mon: optional(matching(/^\d{1,2}\/1\/\d{4}$/)),
        vid: optional(digits),
        pid: optional(digits),
        len: optional(oneOf(...lengths)),
      }),
    ),
  );

  for (const name of ['CruiseResultsPage', 'CruiseResultPage']) {
    api.get(`/outside/:site/cs/forms/${name}.aspx`, open, ({ query }, reply) => {
      // Skin and pin are taken out because the rest is looked up among the search choices.
      const { skin = 'none', pin = 'none', ...chosen } = query as Chosen & { skin?: string; pin?: string };
      return sendPage(
        reply,
        'Cruises found',
        html`<h1>Cruises found</h1>
          <p>This page belongs to the cruise partner. The sandbox shows what it was asked for.</p>
          ${listOf([['Skin', skin], ['Pin', pin], ...inWords(chosen)])}`,
      );
    });
  }

  // Shows every parameter as it came, in the order of the query.
  api.get('/outside/cruise-payment', open, ({ query }, reply) =>
    sendPage(
      reply,
      'Pay for a cruise',
      html`<h1>Pay for a cruise</h1>
        <p>This form belongs to the cruise partner. The sandbox shows what it was opened with.</p>
        ${listOf(Object.entries(query as Record<string, string>))}`,
    ),
  );
};
