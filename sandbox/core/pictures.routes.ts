import { readFile } from 'node:fs/promises';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { Refusal } from '../server/refusal.ts';

const folder = new URL('../../src/assets/images/pictures/', import.meta.url);

/** The address of a picture as the API writes it: without a scheme. */
export const picture = (request: FastifyRequest, name: string) => `//${request.host}/pictures/${name}.webp`;

export const pictures: Routes = (api) => {
  api.get('/pictures/:file', open, async (request, reply) => {
    const { file } = request.params as { file: string };
    const content =
      /^[a-z]+-[a-z]+\.webp$/.test(file) && (await readFile(new URL(file, folder)).catch(() => undefined));
    if (!content) throw new Refusal({ error_description: 'No such picture' }, 404);
    return reply.type('image/webp').header('cache-control', 'max-age=3600').send(content);
  });
};
