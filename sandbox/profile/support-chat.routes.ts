/*
 * Hands out the chat widget as a script, tells whether the desk is open, and passes a posted
 * message to the desk for a reply. All three routes are registered with plain(), and both answers
 * come from the chatDesk of the world.
 */
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { browserScript } from '../server/browser-script.ts';
import { fields, filled, text } from '../server/fields.ts';

/** The help desk's chat: its script, and what that asks for. */
export const supportChat: Routes = (api) => {
  api.get('/outside/support-chat.js', plain(), async (_request, reply) => {
    const script = await browserScript(new URL('chat-widget.ts', import.meta.url));
    // The function around the script keeps its top-level names out of the globals of the page that
    // loads it.
    return reply.type('text/javascript').send(`(() => {${script}})();`);
  });

  api.get('/outside/support-chat/status', plain(), ({ world }) => ({
    status: world.profile.chatDesk.isOpen ? 'online' : 'offline',
  }));

  api.post('/outside/support-chat/messages', plain(), async ({ body, world }) => ({
    text: await world.profile.chatDesk.answer(fields(body, { name: filled, email: text, text: filled })),
  }));
};
