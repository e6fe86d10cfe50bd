/*
 * Maps the URLs of login, registration, passwords and account access to their pages, each loaded
 * on demand. A canMatch guard is asked before the code of the page is fetched; if it gives false,
 * the router goes on as if the route were not there. Routes without a guard match for everyone.
 * The function _ marks a title as a translation key and gives it back unchanged.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { firstTimeLoginGuard, lacksEmailGuard } from '@app/account/guards/sent-by-app.guard';
import { visitorGuard } from '@app/account/guards/visitor.guard';

/** Open to everyone: each page decides what it does for whom. The title in its data is what analytics call a page. */
export const authRoutes: Routes = [
  {
    path: 'login',
    title: _('log_in'),
    canMatch: [visitorGuard],
    loadComponent: () => import('@app/account/login/login.page').then((m) => m.LoginPageComponent),
    data: { title: 'Airline Login' },
  },
  {
    path: 'membership/new',
    title: _('create_an_account'),
    canMatch: [visitorGuard],
    // The longer membership/new/invite gets past this route: without child routes it cannot take
    // the segment left over, so the router tries the later ones. The order of the two does not
    // matter.
    loadComponent: () =>
      import('@app/account/registration/registration.page').then((m) => m.RegistrationPageComponent),
    data: { title: 'Airline Create Account' },
  },
  {
    path: 'forgot-password',
    title: _('forgot_password.title'),
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/passwords/forgot-password.page').then((m) => m.ForgotPasswordComponent),
  },
  {
    path: 'first-time-login',
    title: _('first_time_login.finalize_account_details'),
    canMatch: [firstTimeLoginGuard],
    // In AuthEffects, reloadSSOUser$ writes the same text into the member's redirect, so the path
    // and that text have to change together.
    loadComponent: () =>
      import('@app/account/registration/first-time-login.page').then((m) => m.FirstTimeLoginComponent),
    data: { title: 'First Time Login' },
  },
  {
    path: 'membership/new/invite',
    title: _('create_invited_account'),
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/registration/registration-invite.page').then((m) => m.RegistrationInviteComponent),
    data: { title: 'Invite Create Account' },
  },
  {
    path: 'password/edit',
    title: _('forgot_password.reset_password'),
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/passwords/reset-password.page').then((m) => m.ResetPasswordComponent),
    data: { title: 'Reset Password' },
  },
  {
    path: 'select-user',
    title: 'Select an Employee',
    loadComponent: () => import('./select-user/select-user.page').then((m) => m.SelectUserComponent),
  },
  {
    path: 'register-email',
    title: _('register-email.title'),
    canMatch: [lacksEmailGuard],
    loadComponent: () =>
      import('@app/account/email/register-email.page').then((m) => m.RegisterEmailComponent),
    data: { title: 'Register Email Address' },
  },
  {
    path: 'membership/request',
    title: _('membership_request.title'),
    loadComponent: () =>
      import('@app/account/validation/membership-request.page').then((m) => m.MembershipRequestComponent),
    data: { title: 'Membership Request Form' },
  },
  {
    path: 'access-account',
    title: _('access_page.access_account'),
    canMatch: [visitorGuard],
    // The registration page sends staff of a partner here, with airline_code, airline_name and
    // organization_id as matrix parameters, such as /access-account;airline_code=mr.
    loadComponent: () =>
      import('@app/account/validation/account-access.page').then((m) => m.AccountAccessPageComponent),
    data: { title: 'Access Account' },
  },
  {
    path: 'validate-account',
    title: _('access_page.account_validation'),
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/validation/validate-account.page').then((m) => m.ValidateAccountPageComponent),
    data: { title: 'Validate Account' },
  },
];

/**
 * forChild adds the routes to the router that exists already; forRoot would provide the router's
 * services a second time.
 */
@NgModule({ imports: [RouterModule.forChild(authRoutes)], exports: [RouterModule] })
export class AuthRoutingModule {}
