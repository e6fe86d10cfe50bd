// npm run release -- settings.json: the optimised build with the settings of a deployment, which live outside
// the repository. The file is a record like the sandbox's in src/app/core/settings/environment.ts.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensurePackages, environment as env, root } from './setup.mjs';

ensurePackages();

/** These are the same in every build and may be left out. */
const fixed = ['application', 'platform', 'production', 'appSessionsForReview', 'tripsPageSize'];

function complain(lines) {
  console.error(lines.join('\n'));
  process.exit(1);
}

function missing(settings, wanted, path = '') {
  return Object.entries(wanted).flatMap(([key, example]) => {
    const value = settings?.[key];
    if (Array.isArray(example)) return Array.isArray(value) ? [] : [`  ${path}${key} (list)`];
    if (typeof example === 'object') return missing(value, example, `${path}${key}.`);
    return typeof value === typeof example ? [] : [`  ${path}${key} (${typeof example})`];
  });
}

const [file] = process.argv.slice(2);
if (!file) complain(['Name the file with the settings: npm run release -- settings.json']);

globalThis.location = new URL('http://localhost:4200');
const { environment: sandboxSettings } = await import(join(root, 'src/app/core/settings/environment.ts'));
// A release gets its links from the phone alone.
const { openedLinks: _, ...sandbox } = sandboxSettings;
const settings = {
  ...Object.fromEntries(fixed.map((key) => [key, sandbox[key]])),
  ...JSON.parse(readFileSync(file, 'utf8')),
  production: true,
};
const faults = missing(settings, sandbox);
if (faults.length)
  complain([`${file} lacks these settings ("" switches an outside service off):`, ...faults]);

mkdirSync(join(root, '.generated'), { recursive: true });
writeFileSync(
  join(root, '.generated/environment.release.ts'),
  `import type { EnvironmentSettings } from '@app/core/settings/environment.model';\n\n` +
    `export const environment: EnvironmentSettings = ${JSON.stringify(settings, null, 2)};\n`,
);
const build = 'node tools/texts.mjs && ng build --configuration production,release';
process.exitCode = spawnSync(build, { cwd: root, env, stdio: 'inherit', shell: true }).status ?? 1;
