import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { browserScript } from '../server/browser-script.ts';

export const payOverTime: Routes = (api) => {
  api.get('/outside/affirm.js', plain(), async (_request, reply) => {
    const script = await browserScript(new URL('affirm.ts', import.meta.url));
    // On its own it would put its `open` in the place of the page's.
    return reply.type('text/javascript').send(`(() => {${script}})();`);
  });
};
