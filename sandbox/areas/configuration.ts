import { open, plain } from '../server/authorization.ts';
import { boolean, fields, filled, nullable, number, oneOf, record, text } from '../server/fields.ts';
import type { Area } from './area.ts';

const linked = oneOf('google_linked', 'facebook_linked', 'apple_linked');

export const configuration: Area = (api, world) => {
  api.get('/api/v2/ffs_app_config_V2.json', open, () => world.appConfiguration);

  api.get('/api/v2/ffs_user_features', (request) => request.session.member.featureNames);

  api.post('/api/v2/ffs_user_features/third_party', (request) => {
    const { feature } = fields(request.body, { feature: linked });
    const { featureNames } = request.session.member;
    if (!featureNames.includes(feature)) featureNames.push(feature);
    return {};
  });

  api.delete('/api/v2/ffs_user_features/third_party', (request) => {
    const { feature } = fields(request.body, { feature: linked });
    const { member } = request.session;
    member.featureNames = member.featureNames.filter((name) => name !== feature);
    return {};
  });

  api.post('/general/user-tools', (request) => {
    const { tools } = fields(request.body, { tools: record });
    const granted = request.session.member.record.tools;
    return Object.fromEntries(
      Object.entries(tools).map(([tool, who]) => {
        fields(who, { employeeNumber: filled, ...(tool === 'cobus_admin' && { airlineCode: filled }) });
        return [tool, granted.includes(tool)];
      }),
    );
  });

  api.post('/api/v1/device.json', plain('x-api-call-v2'), (request) => {
    const device = fields(request.body, {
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
    world.devices.set(device.uuid, device);
    return {};
  });
};
