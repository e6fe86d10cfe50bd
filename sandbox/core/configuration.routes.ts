/*
 * Answers with the switches of the app, and with the features and tools of the member in the
 * session. Linking and unlinking change the member's own list, so the next request for features
 * shows it.
 */
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { fields, filled, oneOf, record } from '../server/fields.ts';

/** Members with these tools have features of the same names. */
const flightTools = ['ticketing', 'listing', 'ticketing_invited'];

const linked = oneOf('google_linked', 'facebook_linked', 'apple_linked');

export const configuration: Routes = (api) => {
  api.get('/api/v2/ffs_app_config_V2.json', open, ({ world }) => world.core.configuration.app);

  api.get('/api/v2/ffs_user_features', ({ session: { member } }) => [
    ...member.featureNames,
    ...member.record.tools.filter((tool) => flightTools.includes(tool)),
  ]);

  api.post('/api/v2/ffs_user_features/third_party', (request) => {
    const { feature } = fields(request.body, { feature: linked });
    const { featureNames } = request.session.member;
    // Linking twice leaves one entry, and unlinking what is not there changes nothing.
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
        // Called only for its check, as the result is dropped. For other tools the condition is
        // false, and spreading that adds no field.
        fields(who, { employeeNumber: filled, ...(tool === 'cobus_admin' && { airlineCode: filled }) });
        // A tool that the member lacks, or that nobody knows, is answered with false.
        return [tool, granted.includes(tool)];
      }),
    );
  });
};
