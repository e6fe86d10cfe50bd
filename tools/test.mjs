// npm test: lint, texts, unit tests, the optimised build and journeys in a real browser.
import { spawn } from 'node:child_process';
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
      }
      done(code === 0);
    });
  });
}

/** Files that have not changed since the last run are not read again. */
const cache = (tool) => ['--cache', '--cache-location', `.generated/${tool}`];

const texts = await step('texts of all languages', 'node', ['tools/texts.mjs', '--check']);
const steps = await Promise.all([
  step('lint', 'eslint', ['.', '--max-warnings', '0', ...cache('eslint')]),
  step('format', 'prettier', ['.', '--check', '--log-level', 'warn', ...cache('prettier')]),
  step('types of sandbox, tools and journeys', 'tsc', ['-p', 'tsconfig.node.json']),
  step('sandbox', 'node', ['--test', 'sandbox/**/*.spec.ts'], { counts: true }),
  step('unit tests', 'ng', ['test', '--watch=false'], { counts: true }),
  texts && step('optimised build', 'ng', ['build']),
  texts && step('gallery of widgets', 'ng', ['run', 'app:gallery']),
]);
if (steps.slice(-2).every(Boolean))
  await step('journeys in the browser', 'playwright', ['test'], { counts: true });

if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
console.log(`\n${tests.passed} passed, ${Math.max(tests.failed, failures.length)} failed`);
process.exitCode = failures.length ? 1 : 0;
