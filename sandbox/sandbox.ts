import type { AddressInfo } from 'node:net';
import fastify from 'fastify';
import { accountValidation } from './areas/account-validation.ts';
import type { Area } from './areas/area.ts';
import { configuration } from './areas/configuration.ts';
import { credits } from './areas/credits.ts';
import { helpDesk } from './areas/help-desk.ts';
import { home } from './areas/home.ts';
import { invitations } from './areas/invitations.ts';
import { outside } from './areas/outside.ts';
import { passwords } from './areas/passwords.ts';
import { pictures } from './areas/pictures.ts';
import { preferences } from './areas/preferences.ts';
import { profile } from './areas/profile.ts';
import { referenceData } from './areas/reference-data.ts';
import { registration } from './areas/registration.ts';
import { sessions } from './areas/sessions.ts';
import { sharedItineraries } from './areas/shared-itineraries.ts';
import { singleSignOn } from './areas/single-sign-on.ts';
import { socialAccounts } from './areas/social-accounts.ts';
import { travelerAccess } from './areas/traveler-access.ts';
import { travelers } from './areas/travelers.ts';
import { twoStepSecurity } from './areas/two-step-security.ts';
import { frontPage } from './pages/front-page.ts';
import { outboxPage, printMessage } from './pages/outbox.ts';
import { pageFont } from './pages/page.ts';
import { authorize } from './server/authorization.ts';
import { readBodies } from './server/bodies.ts';
import { allowCrossOrigin } from './server/cross-origin.ts';
import { Faults, type Fault } from './server/faults.ts';
import { answerRefusals, refuseUnknownPaths } from './server/refusal.ts';
import { RequestLog, type LoggedRequest } from './server/request-log.ts';
import { logins } from './world/sample-members.ts';
import { World, type Message } from './world/world.ts';

const areas: readonly Area[] = [
  accountValidation,
  configuration,
  credits,
  helpDesk,
  home,
  invitations,
  outside,
  passwords,
  pictures,
  preferences,
  profile,
  referenceData,
  registration,
  sessions,
  sharedItineraries,
  singleSignOn,
  socialAccounts,
  travelerAccess,
  travelers,
  twoStepSecurity,
];

export interface Sandbox {
  readonly url: string;
  /** How to log in as each sample member. */
  readonly members: typeof logins;
  /** What members got by mail, SMS and push, oldest first. */
  readonly outbox: readonly Message[];
  /** The last requests of the app, oldest first. */
  readonly requests: readonly LoggedRequest[];
  /** What the API remembers, for tests that need a special situation. */
  readonly world: World;
  /** Makes the next answers of a path slow, failing or missing: `nextAnswer('GET /airlines', { status: 500 })`. */
  nextAnswer(path: string, fault: Fault): void;
  /** Every access token is refused until its session is refreshed. */
  expireSessions(): void;
  /** Codes and links that were sent are too old now. */
  expireCodes(): void;
  /** Back to the world as it was at the start. */
  reset(): void;
  close(): Promise<void>;
}

export async function startSandbox({
  port,
  quiet = false,
}: {
  port: number;
  quiet?: boolean;
}): Promise<Sandbox> {
  const world = new World((message) => quiet || printMessage(message, sandbox.url));
  const faults = new Faults();
  const log = new RequestLog();

  const sandbox: Sandbox = {
    get url() {
      return `http://localhost:${(server.server.address() as AddressInfo).port}`;
    },
    members: logins,
    get outbox() {
      return world.outbox;
    },
    requests: log.entries,
    world,
    nextAnswer: (path, fault) => faults.plan(path, fault),
    expireSessions: () => world.sessions.forEach((session) => (session.expired = true)),
    expireCodes: () => world.expireCodes(),
    reset() {
      world.reset();
      faults.clear();
      log.entries.length = 0;
    },
    close: () => server.close(),
  };

  const server = fastify({ forceCloseConnections: true });
  allowCrossOrigin(server);
  readBodies(server);
  answerRefusals(server);

  server.register(async (api) => {
    log.install(api);
    faults.install(api);
    authorize(api, world);
    refuseUnknownPaths(api);
    for (const area of areas) area(api, world);
  });
  server.register(async (site) => {
    pageFont(site);
    outboxPage(site, world);
    frontPage(site, sandbox);
  });

  await server.listen({ port, host: '0.0.0.0' });
  return sandbox;
}
