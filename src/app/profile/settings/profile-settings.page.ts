import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

@Component({
  selector: 'orvo-profile-settings',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './profile-settings.page.html',
})
export class ProfileSettingsPageComponent {}
