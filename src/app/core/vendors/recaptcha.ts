import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';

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
  private script?: Promise<Captcha>;

  /** Loads the script once; a failure is forgotten, so that the next call tries again. */
  load(language?: string): Promise<Captcha> {
    this.script ??= this.addScript(language).catch((error) => {
      this.script = undefined;
      throw error;
    });
    return this.script;
  }

  private addScript(language?: string): Promise<Captcha> {
    return new Promise((resolve, reject) => {
      const page = globalThis as unknown as { reCaptchaLoad: () => void; grecaptcha: Captcha };
      page.reCaptchaLoad = () => resolve(page.grecaptcha);

      const script = document.createElement('script');
      script.src =
        (environment.recaptchaPublicKey
          ? 'https://www.google.com/recaptcha/api.js'
          : `${environment.apiUrl}/outside/captcha.js`) +
        '?onload=reCaptchaLoad&render=explicit' +
        (language ? `&hl=${encodeURIComponent(language)}` : '');
      script.async = true;
      script.onerror = () => {
        script.remove();
        reject(new Error('The captcha could not be loaded'));
      };
      document.body.append(script);
    });
  }
}
