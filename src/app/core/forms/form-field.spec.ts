/*
 * Puts eight kinds of form field on one page, all bound to the same control, and checks that
 * disabling and enabling it reaches each of them. The helper open lists the places that accept
 * input, and tapDate tries to open the date picker. The test goes from disabled to enabled and
 * back, so both directions are covered.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { CompanyFieldComponent } from '@app/account/login/company-field.component';
import { FileFieldComponent } from '@app/account/validation/file-field.component';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { DateFieldComponent } from './date-field.component';
import { PhoneFieldComponent } from './phone-field.component';
import { RadioFieldComponent } from './radio-field.component';
import { SelectFieldComponent } from './select-field.component';
import { TextFieldComponent } from './text-field.component';
import { TogglePasswordInputComponent } from './toggle-password-input.component';

@Component({
  imports: [
    CompanyFieldComponent,
    DateFieldComponent,
    FileFieldComponent,
    PhoneFieldComponent,
    RadioFieldComponent,
    ReactiveFormsModule,
    SelectFieldComponent,
    TextFieldComponent,
    TogglePasswordInputComponent,
  ],
  template: `
    <orvo-text-field label="text" [formControl]="control" />
    <orvo-date-field label="date" [formControl]="control" />
    <orvo-phone-field [formControl]="control" />
    <orvo-select-field label="select" [choices]="[]" [formControl]="control" />
    <orvo-radio-field label="radio" [choices]="[{ value: 'F', label: 'Female' }]" [formControl]="control" />
    <orvo-toggle-password-input [formControl]="control" />
    <orvo-company-field [formControl]="control" />
    <orvo-file-field label="file" hint="hint" [formControl]="control" />
  `,
})
class FormPage {
  /**
   * It is disabled before the fields exist, so they have to take that state over when they are
   * bound. The type is unknown because fields with different kinds of value share it.
   */
  readonly control = new FormControl<unknown>({ value: null, disabled: true });
}

it('fields of every kind are switched off and on with their control', async () => {
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const country = { name: 'Canada', code: 'CA', code3: 'CAN', phone: 1 };
  // The phone field takes its countries from the store, so they are put there before the page is
  // created.
  TestBed.inject(Store).dispatch(CountriesActions.loadCountriesSuccess({ countries: [country] }));
  const fixture = TestBed.createComponent(FormPage);
  const page: HTMLElement = fixture.nativeElement;

  /** The fields that let the member in. */
  const open = async () => {
    // The disabled state reaches the elements with the next rendering, so they are read after
    // that. A readonly input counts as open if it holds a combobox, since it is picked from and
    // not typed into.
    await fixture.whenStable();
    const places = [
      ...page.querySelectorAll<HTMLIonInputElement>('ion-input, ion-radio, select, input[type=file]'),
    ];
    // Pickers are never typed into.
    return places.filter(
      (place) =>
        !place.disabled &&
        !place.matches('.read-only') &&
        (!place.readonly || !!place.querySelector('[role=combobox]')),
    );
  };
  expect(await open()).toEqual([]);
  // Its date can be read and copied, so the keyboard gets there.
  const tapDate = async () => {
    page.querySelector<HTMLElement>('orvo-date-field ion-input')!.click();
    await fixture.whenStable();
    // Without a modal in the page the optional chaining gives undefined, which is what the
    // disabled field is expected to answer.
    return page.querySelector('ion-modal')?.isOpen;
  };
  expect(await tapDate()).toBeUndefined();
  fixture.componentInstance.control.enable();
  // Eight fields make nine places: the phone field has a list of countries beside its input.
  expect(await open()).toHaveLength(9);
  expect(await tapDate()).toBe(true);
  // The date picker was opened just before and nothing here closes it; the fields must be switched
  // off all the same.
  fixture.componentInstance.control.disable();
  expect(await open()).toEqual([]);
});
