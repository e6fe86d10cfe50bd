// npm start: the sandbox and the app, and one address to open. `npm start gallery` shows the shared widgets instead.
import { spawn, spawnSync } from 'node:child_process';
import { createServer } from 'node:net';
import { ensurePackages, environment, root } from './setup.mjs';

ensurePackages();

const isFree = (port) =>
  new Promise((answer) => {
    const server = createServer().once('error', () => answer(false));
    server.listen(port, () => server.close(() => answer(true)));
  });

/** The app expects its sandbox 100 ports above itself. */
let port = Number(process.env.PORT ?? 4200);
while (!((await isFree(port)) && (await isFree(port + 100)))) port++;

// The app's build looks for them once.
spawnSync('node', ['tools/texts.mjs'], { cwd: root, env: environment, stdio: 'inherit' });

// Prebundled, its packages would push those of an app that runs beside it out of their common cache.
const configuration = process.argv[2] === 'gallery' ? 'gallery' : 'development';
const children = [
  spawn('node', ['--watch', '--watch-preserve-output', 'sandbox/main.ts', '--port', port + 100], {
    cwd: root,
    env: environment,
    stdio: 'inherit',
  }),
  spawn('node', ['tools/texts.mjs', '--watch'], { cwd: root, env: environment, stdio: 'inherit' }),
  spawn('ng', ['serve', '--port', port, '--configuration', configuration], {
    cwd: root,
    env: environment,
    stdio: ['ignore', 'pipe', 'inherit'],
  }),
];
const [, , app] = children;

const stop = (code) => {
  children.forEach((child) => child.kill());
  process.exit(code);
};
process.on('SIGINT', () => stop(0)).on('SIGTERM', () => stop(0));
children.forEach((child) => child.on('exit', (code) => stop(code ?? 1)));

console.log('Building the app …');
app.stdout.on('data', (data) => {
  const text = String(data);
  if (/ERROR|WARNING/.test(text)) process.stdout.write(text);
  if (/Local:/.test(text)) console.log(`\n  ORVO Travel is at http://localhost:${port}\n`);
});
