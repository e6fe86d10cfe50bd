// npm test: lint, texts, unit tests, the optimised build and journeys in a real browser.
// npm test -- hotels cards: only the tests with one of these words in their path, and the builds that they show.
import { spawn } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensureBrowser, ensurePackages, environment, root } from './setup.mjs';

ensurePackages();
const env = {
  ...environment,
  CHROMIUM: await ensureBrowser(),
  FORCE_COLOR: '0',
  NO_COLOR: '1',
  // Each builds a window of its own, and the other steps want cores too.
  VITEST_MAX_WORKERS: '4',
};

const tests = { passed: 0, failed: 0 };
const failures = [];

/** Each runner closes with its own counts; the last one of a kind is the sum. */
function count(output) {
  for (const kind of ['passed', 'failed']) {
    const counts = [
      ...output.matchAll(new RegExp(`(?:^|\\s)(\\d+) ${kind}|[#ℹ] ${kind.slice(0, 4)} (\\d+)`, 'g')),
    ];
    const last = counts.at(-1);
    if (last) tests[kind] += Number(last[1] ?? last[2]);
  }
}

function step(name, command, args, { counts = false } = {}) {
  const start = Date.now();
  return new Promise((done) => {
    const child = spawn(command, args, { cwd: root, env });
    let output = '';
    const keep = (data) => (output += data);
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', (error) => (output += error.message));
    child.on('close', (code) => {
      const seconds = ((Date.now() - start) / 1000).toFixed(0);
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'}  ${name} (${seconds} s)`);
      if (counts) count(output);
      if (code !== 0) {
        failures.push(name);
        console.log(output.trimEnd());
      } else {
        const needingTwoTries = /^ *\d+ flaky\n(?: {4}.*\n)+/m.exec(output);
        if (needingTwoTries) console.log(needingTwoTries[0].trimEnd());
      }
      done(code === 0);
    });
  });
}

const names = process.argv.slice(2);
const find = (folder) =>
  readdirSync(join(root, folder), { recursive: true })
    .filter((file) => file.endsWith('.spec.ts'))
    .map((file) => `${folder}/${file}`)
    .filter((file) => !names.length || names.some((name) => file.includes(name)));
const sandboxTests = find('sandbox');
const unitTests = find('src');
const journeys = find('e2e');
if (![...sandboxTests, ...unitTests, ...journeys].length) {
  console.error(`No test has "${names.join('" or "')}" in its path.`);
  process.exit(1);
}
const showGallery = journeys.some((file) => readFileSync(join(root, file), 'utf8').includes('gallery'));

/** Files that have not changed since the last run are not read again. */
const cache = (tool) => ['--cache', '--cache-location', `.generated/${tool}`];

function checkSources() {
  return [
    step('lint', 'eslint', ['.', '--max-warnings', '0', ...cache('eslint')]),
    step('format', 'prettier', ['.', '--check', '--log-level', 'warn', ...cache('prettier')]),
    step('types of sandbox, tools and journeys', 'tsc', ['-p', 'tsconfig.node.json']),
  ];
}

/** They begin when their builds stand: the other steps leave cores to them. */
async function runJourneys() {
  const builds = await Promise.all([
    step('optimised build', 'ng', ['build']),
    !showGallery || step('gallery of widgets', 'ng', ['run', 'app:gallery']),
  ]);
  if (builds.every(Boolean))
    await step('journeys in the browser', 'playwright', ['test', ...journeys], { counts: true });
}

const texts = await step('texts of all languages', 'node', ['tools/texts.mjs', '--check']);
await Promise.all([
  ...(names.length ? [] : checkSources()),
  sandboxTests.length && step('sandbox', 'node', ['--test', ...sandboxTests], { counts: true }),
  unitTests.length &&
    step('unit tests', 'ng', ['test', '--watch=false', ...unitTests.map((file) => `--include=${file}`)], {
      counts: true,
    }),
  texts && journeys.length && runJourneys(),
]);

if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
console.log(`\n${tests.passed} passed, ${Math.max(tests.failed, failures.length)} failed`);
process.exitCode = failures.length ? 1 : 0;
