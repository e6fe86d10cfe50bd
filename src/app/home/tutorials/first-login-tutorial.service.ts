/*
 * Opens the slides for a new installation in a dialogue and asks for the position on the way. The
 * slides are data: open passes them to TutorialModalComponent, and the one about geolocation
 * brings its own action. That action doesn't know the modal. It reports its start and its end to
 * the store, and the modal watches the pending state there to move on.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PositionService } from '@app/core/phone/position.service';
import { TutorialActions } from '@app/core/store/shared/shared.actions';
import { TutorialModalComponent } from './tutorial-modal.component';
import { TutorialSlide } from './tutorial-slide.model';
import { TutorialHelper } from './tutorial.helper';

/** The tour of a new installation. */
@Injectable({ providedIn: 'root' })
export class FirstLoginTutorial {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly positionService = inject(PositionService);
  private readonly tutorialHelper = inject(TutorialHelper);

  private readonly slides: readonly TutorialSlide[] = [
    {
      title: _('tutorials.first_time_login.app_exclusives'),
      paragraph: _('tutorials.first_time_login.app_exclusives_text'),
      image: 'skyline-dusk',
      button: _('tutorials.next'),
      skip: true,
    },
    {
      title: _('tutorials.first_time_login.flex'),
      paragraph: _('tutorials.first_time_login.flex_text'),
      image: 'clouds-day',
      button: _('tutorials.next'),
    },
    {
      title: _('watchlist.watchlist'),
      paragraph: _('tutorials.first_time_login.watchlist_text'),
      image: 'room-dawn',
      button: _('tutorials.next'),
    },
    {
      title: _('tutorials.first_time_login.light_or_dark_question'),
      paragraph: _('tutorials.first_time_login.dark_mode_subtitle'),
      bubblesComponent: true,
      button: _('tutorials.next'),
    },
    {
      title: _('tutorials.first_time_login.geolocation'),
      paragraph: _('tutorials.first_time_login.geolocation_text'),
      image: 'oldtown-day',
      button: _('tutorials.first_time_login.allow_geolocation'),
      // The arrow function keeps "this" for the later call. The promise can be dropped, as
      // turnGeolocation catches a refusal itself.
      action: () => void this.turnGeolocation(),
    },
    // However the tour ends, the home tab then asks for the notifications.
    {
      title: _('notifications'),
      paragraph: _('tutorials.first_time_login.notifications_text'),
      image: 'harbour-dusk',
      button: _('tutorials.first_time_login.turn_on_notifications'),
      skip: true,
    },
  ];

  /** Ends when it has closed. */
  async open(): Promise<void> {
    // Where the helper says no, the promise ends at once, and a caller goes on as if the tour had
    // closed.
    if (!this.tutorialHelper.displayFirstLoginTutorial()) return;
    await this.dialogues.open(TutorialModalComponent, {
      heading: this.slides[0].title,
      inputs: { slides: this.slides },
    });
  }

  /** The phone asks for the permission. Where the member is doesn't matter yet. */
  private async turnGeolocation(): Promise<void> {
    // Has to come before the request: the modal moves on when pending falls from true to false.
    // Without the start there would be no such change, and the tour would stay on this slide.
    this.store.dispatch(TutorialActions.startTutorialAction());
    try {
      // Awaited for its outcome alone; the position is dropped. That is why one up to 180 seconds
      // old will do.
      await this.positionService.current({ timeout: 30_000, maximumAge: 180_000 });
      this.store.dispatch(TutorialActions.tutorialActionSuccess());
    } catch (error) {
      // A refusal and a timeout both end here. The error in the store brings up the toast, and the
      // tour still goes on.
      this.store.dispatch(TutorialActions.tutorialActionFailure({ error }));
    }
  }
}
