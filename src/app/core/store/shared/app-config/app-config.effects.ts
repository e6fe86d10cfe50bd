/*
 * Turns the request for the app's configuration into one service call and its outcome into an
 * action. The configuration belongs to no member, so a logout does not drop a late answer.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as AppConfigActions from './app-config.actions';
import { ConfigService } from './config.service';

@Injectable()
export class AppConfigEffects {
  private readonly configService = inject(ConfigService);

  readonly loadAppConfig$ = requestEffect({
    on: AppConfigActions.getAppConfig,
    call: () => this.configService.appConfigFlags(),
    success: (config) => AppConfigActions.getAppConfigSuccess({ config }),
    failure: AppConfigActions.getAppConfigFailure,
    forEveryone: true,
  });
}
