import { addIcons } from 'ionicons';
import { bed } from 'ionicons/icons';

/** What marks a hotel on a map that shows no prices. */
export function bedIcon(): HTMLElement {
  addIcons({ bed });
  const icon = document.createElement('ion-icon');
  icon.name = 'bed';
  icon.ariaHidden = 'true';
  return icon;
}
