// What `npm start` and `npm test` need before anything else. Runs on the machine's own Node; everything after it
// runs on the one that the project brings along.
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
const installedPrograms = join(root, 'node_modules/.bin');

export const environment = {
  ...process.env,
  PATH: installedPrograms + delimiter + process.env.PATH,
  NG_CLI_ANALYTICS: 'false',
  // The sandbox lets Node take the types out of a script.
  NODE_OPTIONS: `${process.env.NODE_OPTIONS ?? ''} --disable-warning=ExperimentalWarning`,
};

/** Runs a command and ends with a readable reason when it fails. */
function must(command, args, reason) {
  const { status, error } = spawnSync(command, args, { cwd: root, env: environment, stdio: 'inherit' });
  if (status === 0) return;
  console.error(`\n${reason}${error ? ` (${error.message})` : ''}`);
  process.exit(1);
}

export function ensurePackages() {
  const installed = join(root, 'node_modules/.package-lock.json');
  const wanted = join(root, 'package-lock.json');
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(wanted).mtimeMs) return;
  console.log('Installing packages …');
  must('npm', ['ci', '--loglevel=error', '--no-audit', '--no-fund'], 'The packages could not be installed.');
}

function find(programs) {
  const folders = environment.PATH.split(delimiter);
  return programs
    .flatMap((name) => folders.map((folder) => join(folder, name)))
    .find((file) => existsSync(file));
}

/** It has no window to draw, which makes the journeys three times as fast. */
const fastBrowser = 'chromium-headless-shell';
const otherBrowsers = ['chromium', 'chromium-browser', 'google-chrome'];

/** The path of a Chromium, or nothing where Playwright finds its own. Installs one where the fast one is missing. */
export async function ensureBrowser() {
  const installed = () => process.env.CHROMIUM ?? find([fastBrowser]);
  if (installed()) return installed();

  let said = '';
  const run = (command, ...args) => {
    const { status, stderr } = spawnSync(command, args, { cwd: root, env: environment, encoding: 'utf8' });
    said += stderr;
    return status === 0;
  };
  console.log('Looking for a fast Chromium …');
  if (process.getuid?.() === 0 && find(['apt-get'])) {
    run('apt-get', 'update', '-qq');
    run('apt-get', 'install', '-y', '-qq', '--no-install-recommends', fastBrowser);
    if (installed()) return installed();
  }
  if (run('playwright', 'install', '--only-shell', 'chromium')) return undefined;
  const other = find(otherBrowsers);
  if (other) return other;
  console.error(`${said}\nChromium could not be installed. Set CHROMIUM to the path of one.`);
  process.exit(1);
}
