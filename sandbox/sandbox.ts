import type { AddressInfo } from 'node:net';
import fastify from 'fastify';
import { logins } from './account/sample-members.ts';
import type { Message } from './core/outbox.ts';
import { frontPage } from './pages/front-page.ts';
import { outboxPage, printMessage } from './pages/outbox.ts';
import { pageFont } from './pages/page.ts';
import { authorize } from './server/authorization.ts';
import { readBodies } from './server/bodies.ts';
import { allowCrossOrigin } from './server/cross-origin.ts';
import { Faults, type Fault } from './server/faults.ts';
import { answerRefusals, refuseUnknownPaths } from './server/refusal.ts';
import { RequestLog, type LoggedRequest } from './server/request-log.ts';
import { World } from './world.ts';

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
  /** Makes the next answers of a path slow, failing, odd or missing: `nextAnswer('GET /airlines', { status: 500 })`. */
  nextAnswer(path: string, fault: Fault): void;
  answerAsUsual(): void;
  /** Every access token is refused until its session is refreshed. */
  expireSessions(): void;
  /** Codes and links that were sent are too old now. */
  expireCodes(): void;
  /** No flight search is held any more. */
  expireFlightSearches(): void;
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
  const newWorld = () => {
    const world = new World();
    if (!quiet) world.core.outbox.announce = (message) => printMessage(message, sandbox.url);
    return world;
  };
  let world = newWorld();
  const faults = new Faults();
  const log = new RequestLog();

  const sandbox: Sandbox = {
    get url() {
      return `http://localhost:${(server.server.address() as AddressInfo).port}`;
    },
    members: logins,
    get outbox() {
      return world.core.outbox.messages;
    },
    requests: log.entries,
    get world() {
      return world;
    },
    nextAnswer: (path, fault) => faults.plan(path, fault),
    answerAsUsual: () => faults.clear(),
    expireSessions: () => world.account.sessions.expire(),
    expireCodes: () => world.account.expireCodes(),
    expireFlightSearches: () => world.flights.searches.endAll(),
    reset() {
      world = newWorld();
      faults.clear();
      log.entries.length = 0;
    },
    close: () => server.close(),
  };

  const server = fastify({ forceCloseConnections: true });
  server.decorateRequest('world', { getter: () => world });
  allowCrossOrigin(server);
  readBodies(server);
  answerRefusals(server);

  server.register(async (api) => {
    log.install(api);
    faults.install(api);
    authorize(api);
    refuseUnknownPaths(api);
    for (const routes of world.features.flatMap((feature) => feature.routes)) routes(api);
  });
  server.register(async (site) => {
    pageFont(site);
    outboxPage(site);
    frontPage(site, sandbox);
  });

  await server.listen({ port, host: '0.0.0.0' });
  return sandbox;
}
