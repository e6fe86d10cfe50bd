import * as AuthApiActions from './auth-api.actions';
import * as ConfirmEmailActions from './confirm-email.actions';
import * as FirstTimeLoginPageActions from './first-time-login-page.actions';
import * as ForgotPasswordActions from './forgot-password.actions';
import * as LoginPageActions from './login-page.actions';
import * as ProfileSettingsActions from './profile-settings.actions';
import * as PromoCodeActions from './promo-code.actions';
import * as RegistrationPageActions from './registration-page.actions';
import * as ResetPasswordActions from './reset-password.actions';
import * as ThirdPartyActions from './third-party.actions';
import * as ValidateAccountActions from './validate-account.actions';

export {
  AuthApiActions,
  ConfirmEmailActions,
  FirstTimeLoginPageActions,
  ForgotPasswordActions,
  LoginPageActions,
  ProfileSettingsActions,
  PromoCodeActions,
  RegistrationPageActions,
  ResetPasswordActions,
  ThirdPartyActions,
  ValidateAccountActions,
};

export const AuthActions = {
  AuthApiActions,
  ConfirmEmailActions,
  FirstTimeLoginPageActions,
  ForgotPasswordActions,
  LoginPageActions,
  ProfileSettingsActions,
  PromoCodeActions,
  RegistrationPageActions,
  ResetPasswordActions,
  ThirdPartyActions,
  ValidateAccountActions,
};
