import type { IncomingMessage, ServerResponse } from 'node:http';

/** The web site is the app, but for this page: the rules of the booking challenge. */
export const rulesPath = '/navigation/gamification';

/** Leads from the app's host to the sandbox, which plays the page 100 ports above it. */
export function leadToRules({ headers }: IncomingMessage, response: ServerResponse): void {
  const rules = new URL(rulesPath, `http://${headers.host}`);
  rules.port = String(Number(rules.port) + 100);
  response.writeHead(302, { location: rules.href }).end();
}

/** What `ng serve` doesn't answer with the app. */
export default {
  [rulesPath]: {
    bypass(request: IncomingMessage, response: ServerResponse) {
      leadToRules(request, response);
      return rulesPath;
    },
  },
};
