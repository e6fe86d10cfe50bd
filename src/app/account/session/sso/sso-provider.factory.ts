/*
 * Picks the sign-on provider for a type from a record that holds both; `Record` makes the compiler
 * demand an entry for each type added.
 */
import { inject, Injectable } from '@angular/core';
import { SsoOauth2Provider, SsoProvider, SsoSamlProvider } from './sso-provider';

export type SsoProviderType = 'saml' | 'oauth2';

@Injectable({ providedIn: 'root' })
export class SsoProviderFactory {
  private readonly providers: Record<SsoProviderType, SsoProvider> = {
    saml: inject(SsoSamlProvider),
    oauth2: inject(SsoOauth2Provider),
  };

  get(type: SsoProviderType): SsoProvider {
    return this.providers[type];
  }
}
