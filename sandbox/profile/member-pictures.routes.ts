/*
 * Takes in profile pictures in the manner of a presigned upload and serves them again. A member
 * first asks for a place and gets an address with form fields, then posts those fields and the
 * file to it, after which the picture can be fetched by its name. Keys and pictures are kept in
 * world.profile.pictures, which all three routes share.
 */
import type { Routes } from '../feature.ts';
import { open, plain } from '../server/authorization.ts';
import { fields, filled, oneOf } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';

const MEGABYTE = 1024 * 1024;
const storage = '/outside/member-pictures';

export const memberPictures: Routes = (api) => {
  api.get('/api/v1/s3/request_for_presigned_url.json', ({ query, host, session: { member }, world }) => {
    const { name } = fields(query, { name: filled, bucket: oneOf('avatars') });
    if (!name.startsWith(String(member.record.member.orvo_user_id))) {
      throw new Refusal({ error_description: 'This would be somebody else’s picture.' });
    }
    return {
      url: `http://${host}${storage}`,
      url_fields: { name, key: world.profile.pictures.open(name) },
    };
  });

  api.post(
    storage,
    { ...plain('enctype', 'no-version'), bodyLimit: 5 * MEGABYTE },
    async ({ body, host, world }, reply) => {
      // Any other body becomes an empty form, which fails the check below and ends in a 403
      // instead of an exception.
      const form = body instanceof FormData ? body : new FormData();
      const [name, key] = ['name', 'key'].map((field) => String(form.get(field)));
      const file = form.get('file');
      // The order of the conditions matters: store uses up the key, so it runs last, once the form
      // is known to be right. The fields must come exactly as name, key, file; a second file would
      // give "name,key,file,file" and be denied.
      const isStored =
        [...form.keys()].join() === 'name,key,file' &&
        file instanceof File &&
        world.profile.pictures.store(name, key, Buffer.from(await file.arrayBuffer()));
      // Set before the branch, since both the denial and the success are XML.
      reply.type('application/xml');
      if (!isStored) return reply.code(403).send('<Error><Code>AccessDenied</Code></Error>');
      return `<PostResponse><Location>http://${host}${storage}/${name}</Location></PostResponse>`;
    },
  );

  api.get(`${storage}/:name`, open, ({ params, world }, reply) => {
    const picture = world.profile.pictures.find((params as { name: string }).name);
    if (!picture) throw new Refusal({ error_description: 'No such picture' }, 404);
    return reply.type('image/png').header('cache-control', 'max-age=3600').send(picture);
  });
};
