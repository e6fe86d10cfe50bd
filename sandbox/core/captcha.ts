import { Refusal } from '../server/refusal.ts';

/** Every answer of the sandbox's captcha begins like this. */
export const CAPTCHA_ANSWER = 'captcha-';

export function checkCaptcha(answer: string | undefined, more: Record<string, unknown> = {}): void {
  if (answer?.startsWith(CAPTCHA_ANSWER)) return;
  throw new Refusal({
    error_code: 'InvalidCaptcha',
    error_description: 'Please confirm that you are not a robot.',
    ...more,
  });
}
