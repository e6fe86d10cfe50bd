/*
 * Serves the app's own pictures as WebP files by their bare names. The route and other callers go
 * through one function, which checks the name before it touches the disk and turns every failed
 * read into a 404.
 */
import { readFile } from 'node:fs/promises';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { Refusal } from '../server/refusal.ts';

/**
 * Relative to this module, so it holds whatever directory the process starts in.
 */
const folder = new URL('../../src/assets/images/pictures/', import.meta.url);

/** The address of a picture as the API writes it: without a scheme. */
export const picture = (request: FastifyRequest, name: string) => `//${request.host}/pictures/${name}.webp`;

/** Answers with a picture by its name. */
export async function sendPicture(reply: FastifyReply, name = '', from = folder) {
  // One or two lower-case words pass, as in "oldtown-day"; dots, slashes, digits and the empty
  // default name do not.
  const content =
    /^[a-z]+(-[a-z]+)?$/.test(name) && (await readFile(new URL(`${name}.webp`, from)).catch(() => undefined));
  if (!content) throw new Refusal({ error_description: 'No such picture' }, 404);
  return reply.type('image/webp').header('cache-control', 'max-age=3600').send(content);
}

export const pictures: Routes = (api) => {
  api.get('/pictures/:name.webp', open, (request, reply) => {
    const { name } = request.params as { name: string };
    return sendPicture(reply, name);
  });
};
