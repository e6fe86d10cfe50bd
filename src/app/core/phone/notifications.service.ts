import { inject, Injectable } from '@angular/core';
import { Plugin, registerPlugin } from '@capacitor/core';
import { NEVER, Observable } from 'rxjs';
import { PlatformService } from './platform.service';
import { pluginEvents } from './plugin-events';
import { pushProviderPlugin } from './push-provider.service';

/** What the sender adds to a notification for the app. */
export interface NotificationData {
  title?: string;
  body?: string;
  url?: string;
  /** "true": the address is that of a page outside the app. */
  external_url?: string;
  /** The app's own reminder of a new message in the support chat. */
  isChatNotification?: boolean;
}

export interface PushNotification {
  title?: string;
  body?: string;
  data?: NotificationData;
}

interface LocalNotification {
  id: number;
  title: string;
  body: string;
  extra?: NotificationData;
}

interface LocalNotificationsPlugin extends Plugin {
  schedule(options: { notifications: LocalNotification[] }): Promise<unknown>;
}

const localNotifications = registerPlugin<LocalNotificationsPlugin>('LocalNotifications');

/** Push messages, and the notifications that the app shows by itself. Only phones have them. */
@Injectable({ providedIn: 'root' })
export class NotificationsService {
  private readonly platform = inject(PlatformService);

  /** Messages that come while the app is in front, where the phone does not show them. */
  readonly received$ = this.events<PushNotification>(pushProviderPlugin, 'pushNotificationReceived');

  readonly pushTaps$ = this.events<{ notification: PushNotification }>(
    pushProviderPlugin,
    'pushNotificationActionPerformed',
  );

  readonly localTaps$ = this.events<{ notification: Partial<LocalNotification> }>(
    localNotifications,
    'localNotificationActionPerformed',
  );

  async show({ title = '', body = '', data }: PushNotification): Promise<void> {
    const id = Math.floor(Math.random() * 2 ** 31);
    await localNotifications.schedule({ notifications: [{ id, title, body, extra: data }] });
  }

  private events<Event>(plugin: Plugin, name: string): Observable<Event> {
    return this.platform.isNative ? pluginEvents<Event>(plugin, name) : NEVER;
  }
}
