import { Directive, input } from '@angular/core';

/** Frames an input in red whose value goes through another value accessor: the kit knows nothing of its control. */
@Directive({
  selector: 'ion-input[orvoInvalid], ion-textarea[orvoInvalid]',
  // With every event the kit makes its own classes anew, from those of the framework.
  host: {
    '[class.ng-invalid]': 'orvoInvalid()',
    '[class.ng-touched]': 'orvoInvalid()',
    '[class.ion-invalid]': 'orvoInvalid()',
    '[class.ion-touched]': 'orvoInvalid()',
  },
})
export class InvalidInputDirective {
  readonly orvoInvalid = input(false);
}
