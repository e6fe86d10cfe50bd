// npm run bench: prints the numbers that decide how the app feels on a phone. No test is timed.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { ensureBrowser, ensurePackages, environment, root } from './setup.mjs';

ensurePackages();

/** What it needs, and a little room. What it doesn't open comes behind it. */
const LIMIT_KB = 265;

const env = { ...environment, CHROMIUM: await ensureBrowser(), NO_COLOR: '1' };
const run = (command) => spawnSync(command, { cwd: root, env, shell: true, encoding: 'utf8' });
/**
 * Builds before anything is measured, since the sizes below are read from `dist`. A failed build
 * ends the run, or the numbers would describe whatever an earlier build left there.
 */
const build = run('node tools/texts.mjs && ng build');
if (build.status !== 0) {
  console.error(build.stdout + build.stderr);
  process.exit(1);
}

const dist = join(root, 'dist');
const index = readFileSync(join(dist, 'index.html'), 'utf8');
/**
 * The pattern allows no slash in a name, so only files right beside index.html count. The set
 * keeps a file that is named twice from being weighed twice.
 */
const files = new Set([...index.matchAll(/(?:src|href)="([\w.-]+\.(?:js|css))"/g)].map(([, file]) => file));
// A set also visits what is added during its loop, so imports of imports are followed, and a
// circle ends. `import("./x.js")` has a bracket before the quote and doesn't match: code loaded on
// demand stays out.
for (const file of files) {
  if (!file.endsWith('.js')) continue;
  const source = readFileSync(join(dist, file), 'utf8');
  for (const [, imported] of source.matchAll(/(?:from|import)\s*"\.\/([\w.-]+\.js)"/g)) files.add(imported);
}
const bytes = [...files].reduce(
  (sum, file) => sum + gzipSync(readFileSync(join(dist, file)), { level: 9 }).length,
  0,
);
console.log(`
The first page loads ${(bytes / 1000).toFixed(0)} kB of JavaScript and CSS, compressed by gzip -9 (limit ${LIMIT_KB} kB)`);

/**
 * `run` blocks until the script ends, so no two measurements compete for the processor. A script
 * that fails adds its errors, and the next one still runs.
 */
const print = (command) => {
  const { status, stdout, stderr } = run(command);
  console.log(stdout + (status === 0 ? '' : stderr));
};
print('node tools/slow-phone.ts');
print('node tools/late-answers.ts');
print('node tools/layout-shift.ts');
print('node tools/scrolling.ts');
print('node tools/slow-flight.ts');
print('node tools/slow-loads.ts');
print('node tools/slow-passengers.ts');
print('node tools/slow-slide.ts');
print('node tools/slow-trips.ts');
print('node tools/slow-settings.ts');
print('node tools/slow-invite.ts');
print('node tools/slow-car.ts');
// The calendar script serves `.generated/gallery`, so the gallery is built just before it.
run('ng run app:gallery --optimization');
print('node tools/slow-calendar.ts');

const { stdout } = run("ng test --watch=false --include '**/*.bench.ts'");
// Keeps the lines with a time such as "3 ms". Without any, `match` gives null and the whole output
// is printed.
console.log(stdout.match(/^.*\d ms.*$/gm)?.join('\n') ?? stdout);
