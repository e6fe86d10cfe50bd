/*
 * Takes what a phone tells about itself, checks the shape of every field and hands the result to
 * the device store, which later pushes use.
 */
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { boolean, fields, filled, nullable, number, oneOf, text } from '../server/fields.ts';

export const devices: Routes = (api) => {
  api.post('/api/v1/device.json', plain('x-api-call-v2'), ({ body, world }) => {
    const device = fields(body, {
      application: text,
      cordova_version: text,
      firebaseToken: text,
      isVirtual: boolean,
      member_id: number,
      model: text,
      platform: text,
      registrationId: nullable(text),
      serial: text,
      status: oneOf('active', 'disabled'),
      timezone: text,
      uuid: filled,
      version: text,
    });
    // The form fits the store's narrower type; application, versions and timezone are not read
    // there.
    world.account.devices.register(device);
    return {};
  });
};
