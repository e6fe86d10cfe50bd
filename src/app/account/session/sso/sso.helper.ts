/*
 * Compares an airline code with the two lists in the app configuration to tell whether and how its
 * staff can sign on, then leaves the sign-on to the chosen provider. `getProviderType` answers
 * `saml` even for a code in neither list, so ask `inSsoLogin` first when that is open.
 */
import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { SsoProviderFactory, SsoProviderType } from './sso-provider.factory';

/** Some airlines let their staff log in with the airline's own account. The app configuration names them. */
@Injectable({ providedIn: 'root' })
export class SsoHelper {
  private readonly ssoProviderFactory = inject(SsoProviderFactory);

  inSsoLogin(airlineCode: string, appConfig?: AppConfig | null): boolean {
    return this.inSamlLogin(airlineCode, appConfig) || this.inOauth2Login(airlineCode, appConfig);
  }

  inSamlLogin(airlineCode: string, appConfig?: AppConfig | null): boolean {
    return isListed(airlineCode, appConfig?.['saml_available_airlines']);
  }

  inOauth2Login(airlineCode: string, appConfig?: AppConfig | null): boolean {
    return isListed(airlineCode, appConfig?.['oauth2_available_airlines']);
  }

  /** An airline that offers both uses OAuth 2. */
  getProviderType(airlineCode: string, appConfig?: AppConfig | null): SsoProviderType {
    return this.inOauth2Login(airlineCode, appConfig) ? 'oauth2' : 'saml';
  }

  login(
    airlineCode: string,
    appConfig: AppConfig | null | undefined,
    onToken: (token: string) => void,
    onError: () => void,
  ): void {
    this.ssoProviderFactory
      .get(this.getProviderType(airlineCode, appConfig))
      .login(airlineCode, onToken, onError);
  }
}

/**
 * The list is one string of codes in capitals, parted by single spaces: `ha` is found in `HA NV`,
 * while `H` is not, since whole codes are compared.
 */
const isListed = (airlineCode: string, codes = '') => codes.split(' ').includes(airlineCode.toUpperCase());
