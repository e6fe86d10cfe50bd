/*
 * Serves the booking challenge of the member's airline together with two fixed campaigns that are
 * only for show, their pictures and a page of rules. Requests are checked for their shape here,
 * then handed to rewards.challenges, which decides whether they are allowed and keeps the answers
 * and transactions. A member deals with at most one challenge, found through the airline. The
 * pictures and the rules are open, as they hold nothing of a member.
 */
import type { Routes } from '../feature.ts';
import { html } from '../pages/html.ts';
import { sendPage } from '../pages/page.ts';
import { rulesPath } from '../pages/web-site.ts';
import { open } from '../server/authorization.ts';
import { boolean, fields, filled, number, oneOf, optional, record, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';

/** A plane that tows a banner. */
const banner = (ground: string, ink: string) => `
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 80">
    <rect y="20" width="204" height="40" rx="6" fill="${ground}" />
    <text x="102" y="46" fill="${ink}" font-family="sans-serif" font-size="18" font-weight="700" text-anchor="middle">
      Cancún Sun Week
    </text>
    <path d="M204 40h32" stroke="${ground}" stroke-width="2" />
    <path d="M236 40l-8-20h10l10 12h40q24 0 24 9t-24 9h-36q-12 0-16-10z" fill="${ground}" />
    <path d="M262 42h26l-22 18h-12z" fill="${ink}" stroke="${ground}" stroke-width="2" />
  </svg>`;

/**
 * The keys are the names that the first campaign gives as its light and dark image, so a renamed
 * picture has to change in both places.
 */
const files: Record<string, string> = {
  'plane-light.svg': banner('#ad4126', '#ffffff'),
  'plane-dark.svg': banner('#f2946f', '#33110a'),
};

/** Two campaigns that are only shown, one of each kind. */
const campaigns = [
  {
    id: 1,
    require_participation: false,
    config: [
      {
        destination: 'Cancún, Mexico|Cancún|Cancun',
        mode: 'keyframe',
        image_light_theme: 'plane-light.svg',
        image_dark_theme: 'plane-dark.svg',
        animateConfig: JSON.stringify({
          width: '20rem',
          height: '5rem',
          style: { transform: 'translateX(-100%)' },
          animate: {
            duration: '6s ease-in-out',
            keyframe: [{ transform: 'translate(30vw, -12px)' }, { transform: 'translateX(120vw)' }],
          },
        }),
      },
    ],
  },
  {
    id: 2,
    require_participation: false,
    config: [
      {
        destination: ['Miami, FL, United States', 'Miami', 'Miami Beach'],
        mode: 'css',
        containerHTML: '<p><b>Miami Pool Days</b><br>Music at every pool</p>',
        animation: 'pool-days',
        cssStyle: `
          p { margin: 0; padding: 16px 24px; border-radius: 16px; background: #0b5268; color: #fff; text-align: center }
          .pool-days { opacity: 0; animation: float 5s ease-in-out }
          @keyframes float {
            from { transform: translateY(40vh) }
            20%, 80% { opacity: 1; transform: none }
            to { transform: translateY(-40vh) }
          }`,
      },
    ],
  },
];

/**
 * Each key becomes a heading of the rules page and its value the paragraph below, in this order.
 */
const rules = {
  'Who takes part':
    'Everybody who works for the airline that runs the challenge, and has joined it in the app.',
  'What counts':
    'Each hotel night that a participant books in the app while the challenge runs. Nights that are cancelled are taken back.',
  'Without a booking':
    'No purchase is necessary. Each participant has one free entry a day. It brings no night, but a chance to win like any other.',
  'What can be won':
    'Once all nights together reach the goal, participants with a valid entry can enter the draw for ORVO Travel credits.',
};

/**
 * Shared by recording and cancelling; the names have to stay those that Transaction allows as its
 * section.
 */
const sections = oneOf('hotels', 'cars', 'flights');

/** Campaigns of the member's airline, and those that are only shown. */
export const gamification: Routes = (api) => {
  api.get('/api/v1/gamification/campaigns', ({ session: { member }, world: { rewards } }) => {
    const challenge = rewards.challenges.of(member);
    // An airline without a challenge still gets the two campaigns for show.
    if (!challenge) return campaigns;
    const { id, finished, redeemable } = challenge;
    // The answer has three states: null until the member has answered, then true or false. The
    // flags finished and redeemable are passed on as they are.
    const own = {
      id,
      require_participation: true,
      user_participating: rewards.challenges.answerOf(member),
      free_entry: rewards.challenges.hasFreeEntry(member),
      finished,
      redeemable,
    };
    // The airline's own campaign goes last, where the tests look for it.
    return [...campaigns, own];
  });

  api.get('/api/v1/gamification/campaigns/getUserStats', ({ session: { member }, world: { rewards } }) => {
    const challenge = rewards.challenges.of(member);
    // The value is the sum for the whole airline, not for this member. A challenge that starts
    // with 256 nights and has one booking of 3 gives 259 against a target of 400. Without a
    // challenge the object is empty.
    return challenge
      ? { value: rewards.challenges.nightsOf(challenge), metadata: { target: challenge.goal } }
      : {};
  });

  api.post('/api/v1/gamification/participation', ({ body, session: { member }, world: { rewards } }) => {
    const { campaign_id, participating } = fields(body, { campaign_id: number, participating: boolean });
    // Fails with 404 when the id is not that of the airline's own challenge, and is refused once
    // that challenge is finished.
    rewards.challenges.answer(member, campaign_id, participating);
    return {};
  });

  api.post('/api/v1/gamification/transaction', ({ body, session: { member }, world: { rewards } }) => {
    const { campaign_id, type, section, values } = fields(body, {
      values: record,
      section: sections,
      type: oneOf('booking', 'goal_met', 'free_entry'),
      campaign_id: number,
    });
    // The nested object needs a pass of its own. The dates and refundable must be well formed, but
    // only nights is handed on.
    const { nights } = fields(values, {
      nights: number,
      start_date: text,
      end_date: text,
      refundable: boolean,
    });
    // Read separately, because whether it is required depends on the type. A booking is stored and
    // cancelled under its itinerary, so it cannot do without one; a free entry or a met goal can.
    const { itinerary_id } = fields(body, { itinerary_id: type === 'booking' ? filled : optional(filled) });
    rewards.challenges.add(member, campaign_id, { type, section, nights, itineraryId: itinerary_id });
    return {};
  });

  api.put('/api/v1/gamification/transaction', ({ body, session: { member }, world: { rewards } }) => {
    const form = fields(body, { itinerary_id: filled, section: sections, campaign_id: number });
    // A PUT takes the booking back rather than changing it. An itinerary that was never recorded
    // is no error and gets the same empty answer.
    rewards.challenges.cancel(member, form.campaign_id, form.itinerary_id);
    return {};
  });

  // Answers with a bare boolean. Transactions of every type count, so a single free entry is
  // enough for true.
  api.get(
    '/api/v1/gamification/transaction/hasTransactions/:campaign',
    ({ session: { member }, world: { rewards } }) => rewards.challenges.transactionsOf(member).length > 0,
  );

  api.get(
    '/api/v1/gamification/transaction/hasDoneGoalMetTx/:campaign',
    ({ session: { member }, world: { rewards } }) =>
      rewards.challenges.transactionsOf(member).some(({ type }) => type === 'goal_met'),
  );

  api.get('/api/v1/gamification/files/campaign/:file', open, (request, reply) => {
    const { file } = request.params as { file: string };
    // A plain lookup would also find names that every object inherits, such as toString; hasOwn
    // limits it to the pictures above.
    if (!Object.hasOwn(files, file)) throw new Refusal({ error_description: 'No such picture' }, 404);
    return reply.type('image/svg+xml').send(files[file]);
  });

  // The inner templates give one piece of markup for each rule, and the outer one takes the whole
  // array.
  api.get(rulesPath, open, (_request, reply) =>
    sendPage(
      reply,
      'Sweepstakes Terms & Conditions',
      html`<h1>Sweepstakes Terms & Conditions</h1>
        <p>A short sample of the rules of the booking challenge. Each deployment has its own.</p>
        ${Object.entries(rules).map(
          ([heading, text]) =>
            html`<h2>${heading}</h2>
              <p>${text}</p>`,
        )}`,
    ),
  );
};
