/*
 * Checks the review endpoints through a test sandbox shared by the whole file, from paging over a
 * member's own post to supplier logos. Every test starts with a fresh token of the ordinary
 * member, which `reviewsOf` and the other requests read when they run. The middle test depends on
 * its order of calls: it finds a stay through the mail link, counts the reviews, posts, and counts
 * again.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { testSandbox } from '../../testing/client.ts';
import { hotelCalled } from '../catalogue.ts';
import { idsOf } from '../ids.ts';

const { sandbox, ask, logIn } = await testSandbox();

let token: string;
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

const reviewsOf = async (hotel: string, page = 1) =>
  (await ask(`GET /api/v2/hotel/reviews?id=${idsOf(hotelCalled(hotel)).id}&page=${page}`, { token })).body;

test('reviews come page by page, none of them twice', async () => {
  const pages = await Promise.all([1, 2, 3, 4].map((page) => reviewsOf('Three Pines Lodge', page)));
  // 25 reviews fill pages of 10, 10 and 5. Page 4 lies past the end and is empty, yet still
  // reports 3 pages.
  assert.deepEqual(
    pages.map(({ pages, guest_reviews }) => [pages, guest_reviews.length]),
    [10, 10, 5, 0].map((count) => [3, count]),
  );
  const texts = pages
    .flatMap(({ guest_reviews }) => guest_reviews)
    .map(({ pros, cons, review_text }) => pros + cons + review_text);
  // Neighbouring reviews come from consecutive samples, so 25 of them stay distinct as long as the
  // pool holds at least that many.
  assert.equal(new Set(texts).size, 25);
  assert.equal((await reviewsOf('The Blank Wall')).pages, 1);
});

test('the mail about a past stay leads to it, and the review stands first at the hotel', async () => {
  const link = sandbox.outbox.find(({ link }) => link?.startsWith('/hotel-review'))?.link ?? assert.fail();
  const parameter = new URL(link, 'http://app').searchParams.get('itinerary_id') ?? assert.fail();
  const id = parameter.replace('itineraryId-', '');
  const stayOf = (id: string) =>
    ask(`GET /api/v1/hotels/itineraries/${encodeURIComponent(id)}.json`, { token });
  const { itinerary_id, hotel_name } = (await stayOf(id)).body;
  // A second id leads to the same stay.
  assert.equal((await stayOf('011778899')).body.itinerary_id, itinerary_id);

  const review = {
    description: 'Quiet, and a good breakfast.',
    thumbUp: true,
    itineraryId: itinerary_id,
    vendorKey: 'EAN',
    vendorId: '778899',
  };
  const post = async (change = {}) =>
    (await ask('POST /api/v1/hotels/reviews.json', { token, body: { ...review, ...change } })).body;
  const { review_count } = await reviewsOf(hotel_name);
  // Each case spoils one field of a review that is otherwise accepted further down.
  for (const [change, error_code] of [
    [{ description: '' }, 'InvalidParameters'],
    [{ description: 'x'.repeat(351) }, 'InvalidParameters'],
    [{ thumbUp: undefined }, 'InvalidParameters'],
    [{ vendorId: '1' }, 'UnknownVendor'],
    [{ itineraryId: 'EPS:PKG:1' }, 'NotFound'],
  ] as const) {
    assert.equal((await post(change)).error_code, error_code);
  }
  // Both posts concern one stay, so the second replaces the first: the count rises by one, and the
  // rating is the 10 of a thumb up.
  await post({ thumbUp: false });
  await post();
  const { review_count: newCount, guest_reviews } = await reviewsOf(hotel_name);
  assert.equal(newCount, review_count + 1);
  assert.deepEqual([guest_reviews[0].review_text, guest_reviews[0].rating], [review.description, 10]);

  // The next `beforeEach` puts the ordinary member's token back.
  token = (await logIn('partner')).body.access_token;
  assert.equal((await stayOf(id)).status, 404, 'the stay of somebody else');
});

test('who collects reviews has a logo for light and one for dark screens', async () => {
  const logo = async (file: string) => (await ask(`GET /images/orvo-supplier-logos/${file}.png`)).body;
  assert.match(await logo('EPS'), /^<svg.*EPS/s);
  assert.notEqual(await logo('EPS'), await logo('EPS_light'));
});
