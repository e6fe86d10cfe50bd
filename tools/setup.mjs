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

/** The first has no window to draw, which makes the journeys three times as fast. */
const browsers = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** The path of a Chromium; installs one where the machine has none. */
export async function ensureBrowser() {
  const installed = () => process.env.CHROMIUM ?? find(browsers);
  if (installed()) return installed();

  const { chromium } = await import('@playwright/test');
  if (existsSync(chromium.executablePath())) return chromium.executablePath();

  console.log('Installing Chromium …');
  if (process.getuid?.() === 0 && find(['apt-get'])) {
    must('apt-get', ['update', '-qq'], 'The list of Debian packages could not be read.');
    must(
      'apt-get',
      ['install', '-y', '-qq', '--no-install-recommends', browsers[0]],
      'Chromium could not be installed.',
    );
    return installed();
  }
  must(
    'playwright',
    ['install', 'chromium'],
    'Chromium could not be installed. Set CHROMIUM to the path of one.',
  );
  return chromium.executablePath();
}
