/*
 * Starts a built app together with its own sandbox and gives back both, with one way to close
 * them. startApp gets the sandbox's port first and derives the app's port from it; serveApp then
 * answers from the folder of the build. Compressed files are kept in memory for as long as the
 * server runs.
 */
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';
import { leadToRules, rulesPath } from '../sandbox/pages/web-site.ts';
import { startSandbox, type Sandbox } from '../sandbox/sandbox.ts';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};
const alreadySmall = ['.webp', '.woff2'];

export interface RunningApp {
  readonly url: string;
  readonly sandbox: Sandbox;
  close(): Promise<void>;
}

/** A built app with a sandbox of its own, on ports that nobody else has. */
export async function startApp(folder = 'dist'): Promise<RunningApp> {
  // Port 0 lets the system choose a free one. If it gives 50100, the app is served on 50000.
  const sandbox = await startSandbox({ port: 0, quiet: true });
  // The app expects its sandbox 100 ports above itself.
  const port = Number(new URL(sandbox.url).port) - 100;
  try {
    const server = await serveApp(folder, port);
    return {
      url: `http://localhost:${port}`,
      sandbox,
      async close() {
        // close() alone would wait for connections that browsers keep open, so these are ended
        // first.
        server.closeAllConnections();
        server.close();
        await sandbox.close();
      },
    };
  } catch (error) {
    await sandbox.close();
    // The port 100 below may be taken. The sandbox is closed already, and a new start draws
    // another pair.
    if ((error as NodeJS.ErrnoException).code === 'EADDRINUSE') return startApp(folder);
    throw error;
  }
}

/** Serves a built app as its host would: files compressed, every other path is the app's own. */
function serveApp(folder: string, port: number): Promise<Server> {
  const compressed = new Map<string, Buffer>();
  const server = createServer((request, response) => {
    const path = normalize(decodeURIComponent(new URL(`http://app${request.url}`).pathname));
    if (path === rulesPath) return leadToRules(request, response);
    const wanted = join(folder, path);
    const isFile = existsSync(wanted) && statSync(wanted).isFile();
    // A missing file of a known type is a 404, so /gone.js does not get a page in place of a
    // script. A path such as /tabs/home has no such ending and gets index.html.
    if (!isFile && types[extname(path)]) return void response.writeHead(404).end();
    const file = isFile ? wanted : join(folder, 'index.html');
    const type = extname(file);
    response.setHeader('content-type', types[type] ?? 'application/octet-stream');
    if (alreadySmall.includes(type)) return void response.end(readFileSync(file));
    // A test may replace the build.
    const version = `${file} ${statSync(file).mtimeMs}`;
    // The key holds the time of the last change, so a replaced file is compressed again.
    if (!compressed.has(version)) compressed.set(version, gzipSync(readFileSync(file)));
    response.setHeader('content-encoding', 'gzip').end(compressed.get(version));
  });
  return new Promise((started, failed) => server.once('error', failed).listen(port, () => started(server)));
}
