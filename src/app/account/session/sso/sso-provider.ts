import { inject, Injectable } from '@angular/core';
import { Subscription } from 'rxjs';
import { isApiAddress } from '@app/core/http/request-target';
import { HiddenBrowserService } from '@app/core/phone/hidden-browser.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { environment } from '@app/core/settings/environment';

/**
 * Lets members sign in on their airline's own pages, in a window that stays hidden unless those pages need them.
 * The API ends the sign-on by leading the window back to itself, with a token in the address.
 */
export abstract class SsoProvider {
  private readonly hiddenBrowser = inject(HiddenBrowserService);
  private readonly loadingHelper = inject(LoadingHelper);

  protected abstract readonly startPath: string;
  /** Marks the address to which a failed sign-on leads. */
  protected readonly refusal?: RegExp;

  /** A member who closes the window has changed their mind: neither callback runs. */
  login(airlineCode: string, onToken: (token: string) => void, onError: () => void): void {
    const startUrl = environment.apiUrl + this.startPath + encodeURIComponent(airlineCode.toUpperCase());
    const window = this.hiddenBrowser.open(startUrl, 'hidden');
    if (!window) return onError();

    void this.loadingHelper.present();
    const signOn = new Subscription(() => void this.loadingHelper.dismiss());
    const close = () => {
      signOn.unsubscribe();
      window.hide();
      window.close();
    };
    signOn.add(
      window.pages$.subscribe({
        next: ({ type, url }) => {
          if (type === 'loaderror' || this.refusal?.test(url)) {
            close();
            return onError();
          }
          const isInMainSite = url !== startUrl && isApiAddress(url);
          const token = isInMainSite && url.split('sso_token=')[1];
          if (token) {
            close();
            return onToken(token);
          }
          if (type === 'loadstop') {
            void this.loadingHelper.dismiss();
            if (!isInMainSite) window.show();
          }
        },
        complete: () => signOn.unsubscribe(),
      }),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class SsoSamlProvider extends SsoProvider {
  protected override readonly startPath = '/sso/new?mobile_request=true&airline=';
}

@Injectable({ providedIn: 'root' })
export class SsoOauth2Provider extends SsoProvider {
  protected override readonly startPath = '/oauth2/login?mobile_request=true&airline_code=';
  protected override readonly refusal = /sso_error=./;
}
