import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';
import { loadOnce } from './load-once';

/** What the service's script offers. */
export interface Captcha {
  render(place: HTMLElement, options: CaptchaOptions): number;
  /** Asks again; without the id, in the first widget of the page. */
  reset(widget: number): void;
}

interface CaptchaOptions {
  sitekey: string;
  callback: (answer: string) => void;
  'expired-callback': () => void;
}

/** The captcha service is a script alone. Without a site key the sandbox plays it. */
@Injectable({ providedIn: 'root' })
export class Recaptcha {
  readonly load = loadOnce(async (language?: string): Promise<Captcha> => {
    const page = globalThis as unknown as { reCaptchaLoad: () => void; grecaptcha: Captcha };
    const complete = new Promise<void>((resolve) => (page.reCaptchaLoad = resolve));
    await addScript(
      (environment.recaptchaPublicKey
        ? 'https://www.google.com/recaptcha/api.js'
        : `${environment.apiUrl}/outside/captcha.js`) +
        '?onload=reCaptchaLoad&render=explicit' +
        (language ? `&hl=${encodeURIComponent(language)}` : ''),
    );
    await complete;
    return page.grecaptcha;
  });
}
