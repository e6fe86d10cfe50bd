export * as AuthApiActions from './auth-api.actions';
export * as ForgotPasswordActions from './forgot-password.actions';
export * as LoginPageActions from './login-page.actions';
export * as ProfileSettingsActions from './profile-settings.actions';
export * as PromoCodeActions from './promo-code.actions';
export * as RegistrationPageActions from './registration-page.actions';
export * as ResetPasswordActions from './reset-password.actions';
export * as ThirdPartyActions from './third-party.actions';

/** All groups at once: `AuthActions.AuthApiActions.logout()`. */
export * as AuthActions from './auth.actions';
