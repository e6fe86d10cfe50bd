/*
 * Posts good and spoilt variants of a review and a vote under one login and compares the status of
 * each answer.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

const sender = { platform: 'web', model: '', version: '', app_version: '1.0', date: '01-31-2027' };
const review = { ...sender, stars: 5, comments: '', user_type: 'Active', areas_to_improve: '' };
const vote = { ...sender, airline_selected: 'DL', feedback_type: 'listing_contracts' };

test('a review of the app and a vote for more airlines each need what belongs to them', async () => {
  const { access_token: token } = (await logIn('ordinary')).body;
  // The last case is a complete review that also names a feedback type, so it is checked as a vote
  // and fails for want of `airline_selected`.
  for (const [body, status] of [
    [review, 200],
    [{ ...review, stars: 0 }, 400],
    [vote, 200],
    [{ ...vote, airline_selected: '' }, 200],
    [{ ...vote, airline_selected: 'dl' }, 400],
    [{ ...review, feedback_type: 'listing_contracts' }, 400],
  ] as const) {
    const answer = await ask('POST /api/v1/user_feedback.json', { token, body });
    // The body is the message, to tell which case failed.
    assert.equal(answer.status, status, JSON.stringify(body));
  }
});
