/*
 * Keeps the exceptions among the deals, each under the headline of the deal that it alters. An
 * entry's `change` takes the address of the sandbox and gives just the fields that differ, built
 * anew on each call. A headline without an entry gives undefined, which the type makes callers
 * consider. The cases cover links of many kinds, amounts as texts or zeros, and texts that are
 * long, blank or full of markup.
 */
import type { CruiseDeal } from './deal.ts';

interface HardDeal {
  about: string;
  /**
   * The address has to come without a slash at its end, because the entries append paths such as
   * “/outside/fjords” to it.
   */
  change: (sandbox: string) => Partial<CruiseDeal>;
}

/**
 * Offers and itineraries are lists of objects with a `value`, not of plain texts. Blank texts are
 * kept.
 */
const lines = (...values: string[]) => values.map((value) => ({ value }));

/** A page whose host the app's settings allow to leave the app. */
const sailingsPage = (sandbox: string) =>
  `${sandbox.replace(/\/\/[^:/]+/, '//www.sailings.localhost')}/outside/sailings/southern-islands`;

/** Deals that are unlike the others, by their headlines. */
export const hardDeals: Partial<Record<string, HardDeal>> = {
  '7 Nights Western Mediterranean': {
    about: 'leads to the engine under its page’s other name, with the skin and the pin of an editor',
    // The query has `skin` twice, first 1 and then 2, so a reader that takes the first value and
    // one that takes the last differ. Its `len` is the text that `lengthOf` gives for 7 nights.
    change: (sandbox) => ({
      tags: ['add_orvo_exclusive_tag', 'add_price_drop_tag', 'add_hot_deal_flag'],
      savings: 500,
      choose_a_lead_rate: 'balcony_rate',
      link: `${sandbox}/outside/voyages/cs/forms/CruiseResultPage.aspx?skin=1&did=1&pin=EDITOR&len=6-9&skin=2`,
    }),
  },
  '5 Nights Southern Islands': {
    about: 'has a special offer with terms',
    // The third line has <, & and > as ordinary characters of a sentence, although they mean
    // something in HTML.
    change: () => ({
      tags: ['is_there_a_special_offer'],
      special_deals_details: lines(
        '$100 onboard credit per cabin',
        'Third and fourth guest sail free',
        'Dinner for two < 5 courses & wine >',
      ),
      special_offer_T_C: 'For new bookings only. Ends when the last cabin is sold.',
    }),
  },
  '11 Nights Northern Fjords': {
    about: 'is booked by phone',
    change: () => ({
      tags: ['call_in_only_deal', 'add_friends_and_family_tag', 'unlimited_additional_cabins'],
      savings: 250,
      choose_a_lead_rate: 'oceanview_rate',
      link: 'tel:+18005550142',
    }),
  },
  '7 Nights Vineyards and Castles': {
    about: 'has both ribbons and every badge',
    // Sets the tag of a special offer but, unlike “5 Nights Southern Islands”, no terms.
    change: () => ({
      tags: [
        'add_friends_and_family_tag',
        'add_orvo_exclusive_tag',
        'add_hot_deal_flag',
        'add_price_drop_tag',
        'unlimited_additional_cabins',
        'is_there_a_special_offer',
      ],
      special_deals_details: lines('Bicycles on board'),
    }),
  },
  '6 Nights Lighthouses & Lobster': {
    about: 'has a picture field without a picture',
    // The picture is an object and therefore truthy; only its `filename` tells that there is none.
    change: () => ({ ship_image: { filename: '' }, savings: 150 }),
  },
  '8 Nights Eastern Mediterranean': {
    about: 'has its amounts as texts, and an empty one',
    // As texts, “1299” sorts before “999”, and “0” is truthy while the empty one is falsy. Both of
    // these become 0 as numbers, so amounts have to be converted before they are compared or
    // tested.
    change: () => ({
      savings: '300',
      inside_rate: '',
      oceanview_rate: '999',
      balcony_rate: '1299',
      suite_rate: '0',
      choose_a_lead_rate: 'balcony_rate',
    }),
  },
  '4 Nights Lagoons and Reefs': {
    about: 'has blank lines, markup and a script in its itinerary',
    // The line of spaces is truthy, unlike the empty one, so it shows as blank only after
    // trimming. The alerts make it visible if any of the markup runs.
    change: () => ({
      itinerary: lines(
        '<b>Palm Reach</b>, departs at 5 PM',
        '',
        'Sandpiper Cay<script>alert("A script of the itinerary ran")</script>',
        '   ',
        'Blue Hollow <img src="x" onerror="alert(\'A picture of the itinerary ran a script\')">',
        'Palm Reach',
      ),
    }),
  },
  '10 Nights Western Mediterranean': {
    about: 'has very long names',
    // The new headline replaces the one that is the key, so the changed deal can't be looked up
    // here by its own headline. The rate is one dollar below the savings, both with five digits.
    change: () => ({
      headline:
        '10 Nights Western Mediterranean with Overnight Stays in Torrevale, Port Maren and the Archipelago of Saint Ambry',
      ship: 'Her Majesty’s Oceangoing Steamship Calder Meridian-Sternenlichtüberfahrtsgesellschaft',
      cruise_line: 'avonlea-grand-ocean-and-river-steamship-company',
      tags: ['add_orvo_exclusive_tag'],
      savings: 12500,
      inside_rate: 12499,
    }),
  },
  '7 Nights Southern Islands': {
    about: 'leads to a site that opens outside the app',
    // `sailingsPage` swaps just the host; the scheme and the port of the sandbox stay.
    change: (sandbox) => ({ link: sailingsPage(sandbox) }),
  },
  '7 Nights Northern Fjords': {
    about: 'leads to another site, with the name of the engine’s page in the query',
    // A search for the page's name in the whole link would find it here, though the path is
    // another one. Only a look at the path tells them apart.
    change: (sandbox) => ({ link: `${sandbox}/outside/fjords?from=/cs/forms/CruiseResultPage.aspx` }),
  },
  '4 Nights Vineyards and Castles': {
    about: 'leads to a page of the app',
    change: () => ({ link: '/hotels/recommended-destinations' }),
  },
  '9 Nights Lighthouses & Lobster': {
    about: 'leads to other deals',
    // Both Tidewater ships in the fleet have this region and this filter.
    change: () => ({ link: '/cruises?region=Caribbean&cruise_filters=family' }),
  },
  '12 Nights Eastern Mediterranean': {
    about: 'has a script as its link',
    change: () => ({ link: 'javascript:alert("The link of a deal ran a script")' }),
  },
  '6 Nights Lagoons and Reefs': {
    about: 'has no link, no price and an unknown cruise line',
    // The rates are the number 0 here, not the text “0” as in “8 Nights Eastern Mediterranean”.
    change: () => ({
      link: '',
      cruise_line: 'gone',
      inside_rate: 0,
      oceanview_rate: 0,
      balcony_rate: 0,
      suite_rate: 0,
    }),
  },
};
