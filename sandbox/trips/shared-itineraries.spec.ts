/*
 * Walks one shared itinerary through its whole life over HTTP: invitation, joining by link,
 * removal. The steps build on each other, as every one changes the same sandbox, so their order
 * matters. The guest's list of stays serves as the proof that joining gives access and removal
 * takes it away.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();
/**
 * A stay of the `ordinary` sample member, who therefore owns the itinerary.
 */
const ID = 'EAN:PKG:778900';

test('co-travelers are invited, join by their link and are removed by the owner', async () => {
  const owner = (await logIn('ordinary')).body.access_token;
  const guest = (await logIn('friend')).body.access_token;
  const share = (invitations: object[]) =>
    ask('POST /api/v1/rms_itineraries', { token: owner, body: { itineraryId: ID, invitations } });
  const members = async (token = owner) =>
    (await ask(`GET /api/v1/rms_itineraries/get_members/${encodeURIComponent(ID)}`, { token })).body;
  // Gives the confirmed names and the pending ones as a pair, so that one comparison shows on
  // which side everybody stands.
  const names = async () => {
    const { confirmedMembers, pendingMembers } = await members();
    return [
      confirmedMembers.map(({ fullName }: { fullName: string }) => fullName),
      pendingMembers.map(({ alias }: { alias: string }) => alias),
    ];
  };

  assert.ok((await members(guest)).message, 'a stranger learns nothing');
  // "rui" is no e-mail address. The later list holds Rui Moreau just once, so the refused attempt
  // has left nothing behind.
  assert.equal((await share([{ type: 'email', alias: 'Rui Moreau', description: 'rui' }])).status, 422);
  await share([{ type: 'email', alias: 'Rui Moreau', description: 'rui@friends.example', room: 1 }]);
  const answer = await share([{ type: 'PHONE', alias: 'Kim Dale', description: '+1 617 555 0177' }]);
  assert.deepEqual(await names(), [['Inês Moreau'], ['Rui Moreau', 'Kim Dale']]);
  assert.match(answer.body.sharedCodes[0].sharedCode.url, /share_code=/);

  // The last mail is still the one to Rui, although Kim was invited after him.
  const { to, link } = sandbox.outbox.at(-1) ?? assert.fail();
  assert.equal(to, 'rui@friends.example', 'phone contacts get the link from the app');
  // The link is a bare path, and URL needs some base to parse it; which one makes no difference to
  // the code.
  const code = new URL(link ?? '', 'http://app').searchParams.get('share_code');
  const join = (token: string) =>
    ask(`PATCH /api/v1/rms_itineraries/add_member/${code}`, { token, body: {} });
  // The owner goes first to show that opening the link does not use it up: the guest can still
  // join with it afterwards.
  assert.deepEqual((await join(owner)).body.data, { itineraryId: ID, owner: true });
  assert.deepEqual((await join(guest)).body.data, { itineraryId: ID, owner: false });
  assert.deepEqual(await names(), [['Inês Moreau', 'Rui Moreau'], ['Kim Dale']]);

  const upcoming = { page_size: '6', page_number: '1', future: 'true', pnr: '', segment: 'future' };
  const path = `/api/v2/hotels/reservations.json?${new URLSearchParams(upcoming)}`;
  const staysOfGuest = async () =>
    (await ask(`GET ${path}`, { token: guest })).body.reservations.data.map(
      ({ hotelName }: { hotelName: string }) => hotelName,
    );
  // The joined stay appears beside the guest's own, in order of date.
  assert.deepEqual(await staysOfGuest(), ['Hotel Ribeira Nova', 'The Alder House']);

  // The owner's entry is made when the itinerary begins, so it comes first and is skipped here.
  const [, rui] = (await members()).confirmedMembers;
  const remove = (token: string) =>
    ask(`PATCH /api/v1/rms_itineraries/remove_from_itinerary/${rui.sharedItineraryId}`, { token, body: {} });
  assert.equal((await members(guest)).confirmedMembers[1].canRemove, false);
  // The guest is refused even for their own entry; only then does the owner's request succeed.
  assert.ok((await remove(guest)).body.message);
  const { sharedItinerary } = (await remove(owner)).body;
  assert.equal(sharedItinerary.id, rui.id);
  assert.ok(sharedItinerary.referee_id);
  // Removal deletes the entry that held the code, so the same link now finds nobody.
  assert.ok((await join(guest)).body.message, 'the link is dead');
  assert.deepEqual(await staysOfGuest(), ['The Alder House']);
});
