import {
  afterNextRender,
  Component,
  ElementRef,
  inject,
  input,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { Config } from '@ionic/angular/config';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectDevice } from '@app/core/store/shared/shared.selectors';
import { GamificationService } from '@app/rewards/campaigns/gamification.service';
import { timingOf } from './animation-timing';
import { CampaignAnimationConfig } from './campaign-for';

/**
 * Plays a campaign's animation once over the page. Its shadow root keeps the campaign's own styles to itself, and
 * `inert` lets taps through whatever these say.
 */
@Component({
  selector: 'animation-campaign',
  imports: [TranslatePipe],
  templateUrl: './animation-campaign.component.html',
  styleUrl: './animation-campaign.component.scss',
  encapsulation: ViewEncapsulation.ShadowDom,
  host: { inert: '' },
})
export class AnimationCampaignComponent {
  private readonly gamificationService = inject(GamificationService);
  private readonly isDark = inject(Store).selectSignal(selectDevice)().dark_mode;

  readonly campaignConfig = input.required<CampaignAnimationConfig>();

  /** Until it has played. Who wants no moving pictures gets none. */
  protected readonly isShown = signal(inject(Config).getBoolean('animated', true));

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    afterNextRender(() => {
      const style = document.createElement('style');
      style.textContent = this.campaignConfig().cssStyle ?? '';
      host.shadowRoot?.append(style);
    });
  }

  protected picture(): string {
    const { image_light_theme, image_dark_theme } = this.campaignConfig();
    return this.gamificationService.getCampaignImage(
      (this.isDark ? image_dark_theme : image_light_theme) ?? '',
    );
  }

  /** Once the picture is there. */
  protected async play(box: HTMLElement): Promise<void> {
    const { style, animate } = this.campaignConfig().animateConfig ?? {};
    try {
      if (animate) {
        box.hidden = false;
        const steps = [{ ...style, offset: 0 }, ...(animate.keyframe ?? [])];
        await box.animate(steps, timingOf(animate.duration)).finished;
      }
    } catch {
      // The API's steps are none.
    }
    this.isShown.set(false);
  }
}
