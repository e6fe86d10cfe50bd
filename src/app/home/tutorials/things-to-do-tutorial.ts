import { _ } from '@ngx-translate/core';
import { TutorialSlide } from './tutorial-slide.model';

/** What a trip offers beside the journey. */
export const thingsToDoTutorial: readonly TutorialSlide[] = [
  {
    title: _('tutorials.things_to_do.nearby'),
    paragraph: _('tutorials.things_to_do.nearby_text'),
    image: 'terrace-dusk',
    button: _('tutorials.next'),
  },
  {
    title: _('tutorials.things_to_do.coordinate'),
    paragraph: _('tutorials.things_to_do.coordinate_text'),
    image: 'coast-day',
    button: _('tutorials.next'),
  },
  {
    title: _('tutorials.things_to_do.manage'),
    paragraph: _('tutorials.things_to_do.manage_text'),
    image: 'mountains-dawn',
    button: _('tutorials.get_started'),
  },
];
