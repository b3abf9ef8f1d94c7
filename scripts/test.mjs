/*
 * Runs the project's whole test sequence: packages, browser and queries first, then builds and
 * checks side by side, and browser tests at the end. Each piece of work passes through `step`,
 * which times it, prints its result, adds it to the shared `total` and returns whether it passed;
 * those answers decide which later steps run. `command` and `tests` only prepare functions for
 * `step`, so nothing starts when they are called.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { buildWeb } from './buildWeb.mjs';
import { checkPackageList } from './checkPackageList.mjs';
import { installBrowser } from './installBrowser.mjs';
import { installPackages } from './installPackages.mjs';
import { prebuildAside } from './prebuildAside.mjs';
import { projectFolder, run } from './run.mjs';

const total = { passed: 0, failed: 0 };

/**
 * An error thrown by `work` becomes a failed result. `Promise.all` below therefore waits for its
 * steps instead of rejecting at the first failure.
 */
async function step(name, work) {
  const start = Date.now();
  let result;
  try {
    // Work that returns nothing or {} counts as one passed test; counts that it does return
    // replace these defaults.
    result = { passed: 1, failed: 0, output: '', ...(await work()) };
  } catch (failure) {
    result = { passed: 0, failed: 1, output: failure.message };
  }
  total.passed += result.passed;
  total.failed += result.failed;
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(`${result.failed ? 'FAILED' : 'passed'}: ${name} (${seconds} s)`);
  if (result.failed) console.log(result.output);
  return result.failed === 0;
}

const command = (name, args) => async () => {
  const { code, output } = await run(name, args);
  return code === 0 ? {} : { passed: 0, failed: 1, output };
};

/** Creates a test step. A run without tests, or with an error outside the tests, counts as a failure. */
const tests = (script, args, resultsFile, count, env) => async () => {
  const file = join(projectFolder, resultsFile);
  mkdirSync(dirname(file), { recursive: true });
  // Without this, a run that crashes early would be judged by the results of the previous one.
  rmSync(file, { force: true });
  const { code, output } = await run('node', [script, ...args], { env });
  const { passed, failed } = existsSync(file)
    ? count(JSON.parse(readFileSync(file, 'utf8')))
    : { passed: 0, failed: 0 };
  const hasSucceeded = code === 0 && passed > 0;
  // Exit code 1 with 5 passed and 0 failed still counts as one failure, while 3 reported failures
  // stay 3.
  return { passed, failed: hasSucceeded ? failed : failed || 1, output };
};

const unit = tests(
  'scripts/unit.mjs',
  ['--maxWorkers=100%', '--json', '--outputFile=dist/unit.json'],
  'dist/unit.json',
  ({ numPassedTests, numFailedTests, numRuntimeErrorTestSuites }) => ({
    passed: numPassedTests,
    failed: numFailedTests + numRuntimeErrorTestSuites,
  }),
);

const journeys = tests(
  'scripts/journeys.mjs',
  ['--reporter=list,json'],
  'dist/journeys.json',
  ({ stats, errors }) => ({ passed: stats.expected, failed: stats.unexpected + errors.length }),
  { PLAYWRIGHT_JSON_OUTPUT_FILE: join(projectFolder, 'dist/journeys.json') },
);

/** Like a release build, but without `--reset-cache`, which would delete the cache of the browser build. */
const bundleAndroid = [
  ...['export:embed', '--platform', 'android', '--dev', 'false', '--minify', 'false'],
  ...['--bundle-output', 'dist/android/index.android.bundle'],
  ...['--sourcemap-output', 'dist/android/index.android.bundle.map'],
  ...['--assets-dest', 'dist/android/res'],
];

/** Deletes generated files first. An old one would hide that an import fails in a new checkout. */
async function compileQueries() {
  const source = join(projectFolder, 'src');
  for (const path of readdirSync(source, { recursive: true }))
    if (path.endsWith('__generated__')) rmSync(join(source, path), { recursive: true });
  // `command` returns a function for `step`, so it is called here at once.
  return command('relay-compiler', [])();
}

if (await step('packages', installPackages)) {
  const browser = await step('browser', installBrowser);
  // Compiles the queries first, because the steps below need them.
  await step('GraphQL', compileQueries);
  const tryAndroid = async () => {
    await step('Android project', prebuildAside);
    await step('Android packages', checkPackageList);
    // The application step runs only if the bundle was made, whereas the earlier two don't stop
    // this chain.
    if (await step('Android bundle', command('expo', bundleAndroid)))
      await step('Android application', command('node', ['scripts/tryAndroid.mjs']));
  };
  // The journeys (browser tests) run last, because they need an idle machine.
  const [isBuilt] = await Promise.all([
    step('browser build', buildWeb),
    tryAndroid(),
    step('check', command('npm', ['run', '--silent', 'check'])),
    step('unit', unit),
  ]);
  // Skipping the journeys adds no failure of its own, but the step that caused it has already been
  // counted.
  if (browser && isBuilt) await step('journeys', journeys);
}
console.log(`${total.passed} passed, ${total.failed} failed`);
// Sets the code without ending the process, so pending output can still be written.
process.exitCode = total.failed ? 1 : 0;
