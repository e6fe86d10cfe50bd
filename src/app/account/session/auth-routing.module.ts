import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { visitorGuard } from '@app/account/guards/visitor.guard';

/** Open to everyone: each page decides what it does for whom. A `title` is what analytics call the page. */
export const authRoutes: Routes = [
  {
    path: 'login',
    canMatch: [visitorGuard],
    loadComponent: () => import('@app/account/login/login.page').then((m) => m.LoginPageComponent),
    data: { title: 'Airline Login' },
  },
  {
    path: 'membership/new',
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/registration/registration.page').then((m) => m.RegistrationPageComponent),
    data: { title: 'Airline Create Account' },
  },
  {
    path: 'forgot-password',
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/passwords/forgot-password.page').then((m) => m.ForgotPasswordComponent),
  },
  {
    path: 'first-time-login',
    loadComponent: () =>
      import('@app/account/registration/first-time-login.page').then((m) => m.FirstTimeLoginComponent),
    data: { title: 'First Time Login' },
  },
  {
    path: 'membership/new/invite',
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/registration/registration-invite.page').then((m) => m.RegistrationInviteComponent),
    data: { title: 'Invite Create Account' },
  },
  {
    path: 'password/edit',
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/passwords/reset-password.page').then((m) => m.ResetPasswordComponent),
    data: { title: 'Reset Password' },
  },
  {
    path: 'select-user',
    loadComponent: () => import('./select-user/select-user.page').then((m) => m.SelectUserComponent),
  },
  {
    path: 'register-email',
    loadComponent: () =>
      import('@app/account/email/register-email.page').then((m) => m.RegisterEmailComponent),
    data: { title: 'Register Email Address' },
  },
  {
    path: 'membership/request',
    loadComponent: () =>
      import('@app/account/validation/membership-request.page').then((m) => m.MembershipRequestComponent),
    data: { title: 'Membership Request Form' },
  },
  {
    path: 'access-account',
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/validation/account-access.page').then((m) => m.AccountAccessPageComponent),
    data: { title: 'Access Account' },
  },
  {
    path: 'validate-account',
    canMatch: [visitorGuard],
    loadComponent: () =>
      import('@app/account/validation/validate-account.page').then((m) => m.ValidateAccountPageComponent),
    data: { title: 'Validate Account' },
  },
];

@NgModule({ imports: [RouterModule.forChild(authRoutes)], exports: [RouterModule] })
export class AuthRoutingModule {}
