/*
 * Turns a membership request with two pictures into a mail to the help desk. The checks run from
 * the form's shape over files and texts to the captcha, and nothing is sent unless all of them
 * pass.
 */
import { checkCaptcha } from '../core/captcha.ts';
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { Refusal } from '../server/refusal.ts';

const MEGABYTE = 1024 * 1024;
const parts = 'badge, identification, name, airline, email, recaptcha';

export const helpDesk: Routes = (api) => {
  // The limit leaves room for two pictures of 2 MB each and the text parts.
  api.post('/api/v1/zendesk.json', { ...plain('x-api-call'), bodyLimit: 5 * MEGABYTE }, ({ body, world }) => {
    const form = body instanceof FormData ? body : new FormData();
    // Compares names and order at once. A body that is no form became an empty one above, so it
    // fails here too.
    if ([...form.keys()].join(', ') !== parts) {
      throw new Refusal(
        { error_code: 'InvalidParameters', error_description: `The parts are, in this order: ${parts}` },
        400,
      );
    }
    const files = ['badge', 'identification'].map((name) => form.get(name));
    // A text part in place of a file is refused, as is an empty file.
    if (!files.every((file) => file instanceof File && file.size > 0 && file.size <= 2 * MEGABYTE)) {
      throw new Refusal({
        error_code: 'InvalidFile',
        error_description: 'Two pictures of up to 2 MB are needed.',
      });
    }
    const [name, airline, email, captcha] = ['name', 'airline', 'email', 'recaptcha'].map((part) =>
      String(form.get(part)),
    );
    if (!name || !airline || !email) {
      throw new Refusal({
        error_code: 'InvalidParameters',
        error_description: 'Name, airline or email is missing.',
      });
    }
    checkCaptcha(captcha);
    world.core.outbox.send({
      kind: 'mail',
      to: 'the help desk',
      subject: 'Membership request',
      text: `${name} (${airline}) asks for a membership. Answer to ${decodeURIComponent(email)}.`,
    });
    return {};
  });
};
