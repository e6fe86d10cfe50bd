import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

@Component({
  selector: 'notification-center-preferences',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './notification-center.page.html',
})
export class NotificationCenterPreferencesComponent {}
