import { ComponentFixture } from '@angular/core/testing';

/** What a template would bind: `setInputs(fixture, { rating: 8.6 })`. */
export function setInputs(fixture: ComponentFixture<unknown>, inputs: object): void {
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
}
