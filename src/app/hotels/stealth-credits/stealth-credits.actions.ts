import { createAction } from '@ngrx/store';

/** Whether prices are shown with the member's credits taken off. A new search begins with "yes". */
export const ToggleCredits = createAction('[Hotel Stealth Credits] Toggle Credits');
export const ResetCredits = createAction('[Hotel Stealth Credits] Reset');
export const RemoveCredits = createAction('[Hotel Stealth Credits] Remove Credits');
