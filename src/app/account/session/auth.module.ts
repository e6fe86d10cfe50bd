import { NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { MemberSettingsEffects } from '@app/account/member/member-settings.effects';
import { PromoCodeEffects } from '@app/account/registration/promo-code.effects';
import { RegistrationEffects } from '@app/account/registration/registration.effects';
import { AuthRoutingModule } from './auth-routing.module';
import { AuthEffects } from './auth.effects';
import { SessionEffects } from './session.effects';
import { ThirdPartyEffects } from './social/third-party.effects';

/**
 * The roads into the app and out of it. Imported once, at the root and before the table of the other routes:
 * sessions begin and end on every page.
 */
@NgModule({
  imports: [AuthRoutingModule],
  providers: [
    provideEffects(
      AuthEffects,
      SessionEffects,
      RegistrationEffects,
      MemberSettingsEffects,
      ThirdPartyEffects,
      PromoCodeEffects,
    ),
  ],
})
export class AuthModule {}
