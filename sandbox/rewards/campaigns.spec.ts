/*
 * Plays the booking challenge through the API: the first test joins, books, cancels and uses free
 * entries, and the second claims a goal that is already met. Both share one sandbox and one token
 * variable, so each logs in as its own member before its first request.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn, sandbox } = await testSandbox();

/**
 * Replaced by each login and read by get and send at the time of the call, so requests go out as
 * whoever logged in last.
 */
let token: string;
const logInAs = async (name: SampleName) => (token = (await logIn(name)).body.access_token);
const get = async (path: string) => (await ask(`GET ${path}`, { token })).body;
const send = (request: string, body: object) => ask(request, { token, body });

/**
 * Each sample transaction has 3 nights, the number by which the sum is expected to rise.
 */
const transaction = (campaign_id: number, type: string, itinerary_id?: string) => ({
  campaign_id,
  type,
  itinerary_id,
  section: 'hotels',
  values: { nights: 3, start_date: '2099-06-08', end_date: '2099-06-11', refundable: true },
});
const campaigns = '/api/v1/gamification';

test('nights count towards the goal of the campaign that a member has joined', async () => {
  await logInAs('newAtTallis');
  // The campaigns for show have require_participation false, so this finds the airline's own.
  const own = async () =>
    (await get(`${campaigns}/campaigns`)).find(
      (one: { require_participation: boolean }) => one.require_participation,
    );
  const nights = async () => (await get(`${campaigns}/campaigns/getUserStats`)).value;
  const { id, user_participating } = await own();
  // Null means not yet asked, which differs from having declined.
  assert.equal(user_participating, null);
  const booking = transaction(id, 'booking', 'EAN:PKG:7');
  const post = `POST ${campaigns}/transaction`;
  assert.equal((await send(post, booking)).body.error_code, 'NOT_PARTICIPATING');
  await send(`POST ${campaigns}/participation`, { campaign_id: id, participating: true });
  assert.equal((await own()).user_participating, true);

  const before = await nights();
  await send(post, booking);
  // The same itinerary replaces its first copy, so the sum rises by 3 and not by 6.
  await send(post, booking);
  assert.equal(await nights(), before + 3);
  await send(`PUT ${campaigns}/transaction`, {
    itinerary_id: 'EAN:PKG:7',
    section: 'hotels',
    campaign_id: id,
  });
  assert.equal(await nights(), before);

  await send(post, transaction(id, 'free_entry'));
  assert.equal((await own()).free_entry, false);
  assert.equal((await send(post, transaction(id, 'free_entry'))).body.error_code, 'ENTRY_USED');
  // Moves the challenges on to their next day directly, so the test need not wait for the date to
  // change.
  sandbox.world.rewards.challenges.beginNewDay();
  assert.equal((await own()).free_entry, true);
  await send(post, transaction(id, 'free_entry'));
  assert.equal((await own()).free_entry, false);
  assert.equal((await send(post, transaction(id, 'goal_met'))).body.error_code, 'GOAL_NOT_MET');
  // Campaign 4 exists, but another airline runs it, so for this member it is not found.
  assert.equal((await send(post, transaction(4, 'booking', 'EAN:PKG:8'))).status, 404);
});

test('the game can be played once its goal is met', async () => {
  await logInAs('newAtBelwick');
  // The own campaign is the last in the list.
  const [{ id, redeemable }] = (await get(`${campaigns}/campaigns`)).slice(-1);
  const { value, metadata } = await get(`${campaigns}/campaigns/getUserStats`);
  // The sample starts with 811 nights and one booking of 1 night, so 812 against a goal of 800.
  assert.ok(redeemable && value >= metadata.target);
  const done = () => get(`${campaigns}/transaction/hasDoneGoalMetTx/${id}`);
  // The sample booking already counts as a transaction, while the goal has not been claimed.
  assert.deepEqual(
    [await get(`${campaigns}/transaction/hasTransactions/${id}`), await done()],
    [true, false],
  );
  // This campaign is finished, which stops new answers about taking part but not a transaction.
  await send(`POST ${campaigns}/transaction`, transaction(id, 'goal_met'));
  assert.equal(await done(), true);
});
