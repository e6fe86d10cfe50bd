import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { User } from '@app/core/store/auth/session.model';

/** What the member's airline knows about the employment. */
@Component({ selector: 'employment-information', template: '' })
export class EmploymentInformationComponent {
  readonly user = input.required<User>();

  readonly hireDate = new FormControl('', { nonNullable: true });
}
