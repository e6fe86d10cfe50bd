/*
 * Turns the account of a partner's employee into labelled form rows, in the order of the keys of
 * `labels`. The profile configuration from the store decides which rows exist, and whether the
 * hire date can be edited. `rows` is computed from the signals for user, configuration and
 * airlines, while an effect refills the one lasting control, `hireDate`, from the same user and
 * configuration. The other rows get new disabled controls at each computation, with a text that
 * `textOf` looks up.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { selectProfileConfig } from '@app/account/member/store/profile.selectors';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { Choice } from '@app/core/forms/pick-list.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { User } from '@app/core/store/auth/session.model';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';

/** By the name of the account's field. */
const labels = {
  employmentType: _('profile.employment.employment_type'),
  employmentStatus: _('profile.employment.employment_status'),
  travelStatus: _('profile.employment.travel_status'),
  hireDate: _('profile.employment.hire_date'),
  seniorityDate: _('profile.employment.seniority_date'),
  worksInAirline: _('profile.employment.works_in_company'),
  departmentName: _('profile.employment.department_name'),
  jobTitleDesc: _('profile.employment.job_title'),
  boardingPriority: _('profile.employment.boarding_priority'),
  costCenterCode: _('profile.employment.cost_center_code'),
};
type Name = keyof typeof labels;

/** Their values are codes; the texts hold a list that names them. */
const coded: Name[] = ['employmentType', 'employmentStatus', 'travelStatus'];

/** What a partner airline knows about its employee. All but the hire date can only be read. */
@Component({
  selector: 'employment-information',
  imports: [DateFieldComponent, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './employment-information.component.html',
  styleUrl: './employment-information.component.scss',
})
export class EmploymentInformationComponent {
  private readonly translate = inject(TranslateService);
  private readonly store = inject(Store);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly config = this.store.selectSignal(selectProfileConfig);

  readonly user = input.required<User>();

  /**
   * `rows` hands out this same object at each computation, so the field keeps its state when the
   * other controls are replaced.
   */
  readonly hireDate = new FormControl('', { nonNullable: true });

  /**
   * Without a partner or a configuration no name passes the filter, and the list is empty.
   * `isDate` goes by the ending of the key: true for `hireDate` and `seniorityDate`, false for
   * `departmentName`.
   */
  protected readonly rows = computed(() =>
    (Object.keys(labels) as Name[])
      .filter((name) => this.user().is_partner && this.config()?.[name]?.show)
      .map((name) => ({
        label: labels[name],
        isDate: name.endsWith('Date'),
        control:
          name === 'hireDate' ? this.hireDate : new FormControl({ value: this.textOf(name), disabled: true }),
      })),
  );

  constructor() {
    void inject(AnalyticsService).logPageView({ title: 'Profile Edit' });
    // Runs again when the user or the configuration changes, and the reset then drops what was
    // typed. Until there is a configuration, the field stays disabled.
    effect(() => {
      const value = this.user().account.hireDate ?? '';
      this.hireDate.reset({ value, disabled: !this.config()?.['hireDate']?.enabled });
    });
  }

  /**
   * A code that no airline or choice matches is shown as it is, and a missing value as an empty
   * text.
   */
  private textOf(name: Name): string {
    const value = this.user().account[name] ?? '';
    if (name === 'worksInAirline') return findAirline(this.airlines(), value)?.name ?? value;
    if (!coded.includes(name)) return value;
    // For `travelStatus` the key is `profile.employment.travel_status_options`. It must hold a
    // list: a missing translation comes back as the key itself, a string without `find`.
    const choices: Choice[] = this.translate.instant(`${labels[name]}_options`);
    return choices.find((choice) => choice.value === value)?.label ?? value;
  }
}
