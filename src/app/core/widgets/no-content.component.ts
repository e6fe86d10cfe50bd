import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input, OnChanges, output } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { PAGE_PARTS } from './page-parts';

/** The empty state of a page or list. Its texts are translation keys. */
@Component({
  selector: 'no-content',
  imports: [PAGE_PARTS, NgTemplateOutlet, TranslatePipe],
  templateUrl: './no-content.component.html',
  // Alone in a page it stands in the middle of it.
  styles: ':host(:only-child:not(.ion-page)) { display: contents }',
})
export class NoContentComponent implements OnChanges {
  readonly primaryText = input('');
  readonly secondaryText = input('');
  /** A text with markup. */
  readonly secondaryContent = input('');
  readonly arrayText = input<readonly string[]>([]);
  readonly image = input('');
  readonly buttonText = input<string>();
  /** With both of these set, the empty state counts as a search without results. */
  readonly analyticEventName = input<string>();
  readonly analyticEventFrom = input<string>();
  /** For a dialogue that shows nothing else: its button closes it, with "click". */
  readonly inModal = input(false);
  readonly closeButton = input(false);
  readonly buttonPress = output<'click'>();

  private readonly analyticsService = inject(AnalyticsService);
  private readonly dialogue = inject(IonModalToken, { optional: true });

  ngOnChanges(): void {
    const content_type = this.analyticEventName();
    const user_action = this.analyticEventFrom();
    if (content_type && user_action) {
      this.analyticsService.logEvent('no_results', { content_type, user_action });
    }
  }

  protected press(): void {
    this.buttonPress.emit('click');
    if (this.inModal()) this.dismiss('click');
  }

  dismiss(data?: 'click'): void {
    void this.dialogue?.dismiss(data);
  }
}
