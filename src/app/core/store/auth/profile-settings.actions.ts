/*
 * Asks for changes to the language and to one device's notification settings. These are requests:
 * the session reducer reacts to the matching success actions instead.
 */
import { createAction, props } from '@ngrx/store';

/**
 * Lets callers give a switch as a boolean or as 0 and 1.
 */
type Switch = boolean | 0 | 1;

export const language = createAction('[Profile Page] Update Language', props<{ language: string }>());
export const setNotificationSettings = createAction(
  '[Profile] Update Notification Settings',
  props<{
    params: {
      device_uuid: string;
      application: string;
      notification: Switch;
      notificationFlmRequest: Switch;
      notificationFlmAnswer: Switch;
    };
  }>(),
);
export const getNotificationSettings = createAction(
  '[Profile] Get Notification Settings',
  props<{ params: { device_uuid: string; application: string } }>(),
);
