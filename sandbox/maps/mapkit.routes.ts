import { readFile } from 'node:fs/promises';
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { browserScript } from '../server/browser-script.ts';
import { Refusal } from '../server/refusal.ts';

const leaflet: Record<string, string> = {
  'leaflet.js': import.meta.resolve('leaflet/dist/leaflet-src.esm.js'),
  'leaflet.css': import.meta.resolve('leaflet/dist/leaflet.css'),
};

async function script(name: string): Promise<string> {
  const source = await browserScript(new URL(`mapkit/${name}`, import.meta.url));
  return source.replace(`from 'leaflet'`, `from './leaflet.js'`);
}

export const mapKit: Routes = (api) => {
  api.get('/outside/mapkit.js', plain(), async (_request, reply) =>
    reply.type('text/javascript').send(await script('start.ts')),
  );

  api.get('/outside/mapkit/:file', plain(), async (request, reply) => {
    const { file } = request.params as { file: string };
    reply.type(file.endsWith('.css') ? 'text/css' : 'text/javascript');
    if (leaflet[file]) return reply.send(await readFile(new URL(leaflet[file])));
    if (!/^[a-z]+\.ts$/.test(file)) throw new Refusal({ error_description: 'No such script' }, 404);
    return reply.send(await script(file));
  });
};
