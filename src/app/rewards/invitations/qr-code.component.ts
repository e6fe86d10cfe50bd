import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { create, QRCode } from 'qrcode';
import { LogoWindowComponent } from '@app/core/widgets/logo-window.component';

/** All links of usual length look alike. */
const SMALLEST_VERSION = 8;
/** Modules around the code that stay white, or cameras don't find it. */
const MARGIN = 4;

/** A link for the camera of another phone, with the app's sign in the middle. */
@Component({
  selector: 'qr-code',
  imports: [LogoWindowComponent, TranslatePipe],
  template: `
    @let size = code().modules.size;
    @let middle = size / 2;
    <svg role="img" [attr.aria-label]="'invite_friends.qr_code' | translate" [attr.viewBox]="viewBox()">
      <path [attr.d]="darkModules()" shape-rendering="crispEdges" />
      <rect [attr.x]="middle - 5" [attr.y]="middle - 5.5" width="10" height="11" rx="3" />
      <svg orvoLogoWindow [attr.x]="middle - 4" [attr.y]="middle - 4" width="8" height="8" />
    </svg>
  `,
  styles: `
    /* Dark on white in both themes: cameras expect it so. */
    :host {
      --ion-color-primary: #0b5268;
      --ion-color-secondary: #ad4126;
      display: block;
      border-radius: var(--orvo-radius-picture);
      background: #fff;
      box-shadow: 0 0 0 1px var(--ion-border-color);
    }

    svg {
      display: block;
    }

    path {
      fill: #10222b;
    }

    rect {
      fill: #fff;
    }
  `,
})
export class QrCodeComponent {
  readonly value = input.required<string>();

  protected readonly code = computed(() => codeOf(this.value()));
  protected readonly viewBox = computed(() => {
    const side = this.code().modules.size + 2 * MARGIN;
    return `${-MARGIN} ${-MARGIN} ${side} ${side}`;
  });
  protected readonly darkModules = computed(() => {
    const { data, size } = this.code().modules;
    return [...data]
      .flatMap((isDark, place) => (isDark ? [`M${place % size} ${Math.floor(place / size)}h1v1h-1z`] : []))
      .join('');
  });
}

/** A quarter of it may be missing: the sign covers less than a tenth. */
function codeOf(text: string): QRCode {
  const options = { errorCorrectionLevel: 'Q' } as const;
  const code = create(text, options);
  return code.version < SMALLEST_VERSION ? create(text, { ...options, version: SMALLEST_VERSION }) : code;
}
