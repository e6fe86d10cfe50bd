/*
 * Answers with two fixed campaigns, a fixed score and the pictures that the first campaign names.
 * The pictures are SVG strings, drawn once when the module loads, from one template in a light and
 * a dark pair of colours. A client reads the campaigns first and then asks for a picture by the
 * file name it found there. No handler changes anything, so equal requests get equal answers.
 */
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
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
 * The keys are both the last part of a picture's path and the values of `image_light_theme` and
 * `image_dark_theme` below. Rename one in both places, or its campaign points at a 404.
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

export const gamification: Routes = (api) => {
  api.get('/api/v1/gamification/campaigns', () => campaigns);
  api.get('/api/v1/gamification/campaigns/getUserStats', () => ({ value: 0, metadata: { target: 1000 } }));

  api.get('/api/v1/gamification/files/campaign/:file', open, (request, reply) => {
    const { file } = request.params as { file: string };
    // The name comes straight from the path, so only own keys count. A plain lookup of
    // `constructor` would find what every object inherits and go on to send it.
    if (!Object.hasOwn(files, file)) throw new Refusal({ error_description: 'No such picture' }, 404);
    // The type has to be set, because Fastify sends a bare string as plain text.
    return reply.type('image/svg+xml').send(files[file]);
  });
};
