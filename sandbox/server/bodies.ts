import type { FastifyInstance, FastifyRequest } from 'fastify';
import { Refusal } from './refusal.ts';

/** The app names JSON as its content also where it sends none, and sends some JSON as plain text. */
export async function readJson(_request: FastifyRequest, body: string): Promise<unknown> {
  if (body === '') return undefined;
  try {
    return JSON.parse(body);
  } catch {
    throw new Refusal({ error_code: 'InvalidBody', error_description: 'The body is not JSON.' }, 400);
  }
}

async function readForm(_request: FastifyRequest, body: string): Promise<unknown> {
  return Object.fromEntries(new URLSearchParams(body));
}

async function readParts(request: FastifyRequest, body: Buffer<ArrayBuffer>): Promise<FormData> {
  const type = request.headers['content-type'] ?? '';
  return new Response(body, { headers: { 'content-type': type } }).formData();
}

export function readBodies(server: FastifyInstance): void {
  server.removeAllContentTypeParsers();
  server.addContentTypeParser(['application/json', 'text/plain'], { parseAs: 'string' }, readJson);
  server.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, readForm);
  server.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, readParts);
}
