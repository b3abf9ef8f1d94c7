import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { buildWeb } from './buildWeb.mjs';
import { installBrowser } from './installBrowser.mjs';
import { installPackages } from './installPackages.mjs';
import { projectFolder, run } from './run.mjs';

const total = { passed: 0, failed: 0 };

/** Counts one step, or as many tests as it gives. What went wrong is shown whole, what went well in a line. */
async function step(name, work) {
  const start = Date.now();
  let result;
  try {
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

/** A test runner that writes its results down. One that dies before it can do so has failed, too. */
const tests = (script, args, resultsFile, count, env) => async () => {
  const file = join(projectFolder, resultsFile);
  mkdirSync(dirname(file), { recursive: true });
  rmSync(file, { force: true });
  const { code, output } = await run('node', [script, ...args], { env });
  const { passed, failed } = existsSync(file)
    ? count(JSON.parse(readFileSync(file, 'utf8')))
    : { passed: 0, failed: 0 };
  return { passed, failed: code !== 0 && failed === 0 ? 1 : failed, output };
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

/** As text that Node.js can run, with the names by which a failure is found. */
const exportAndroid = ['export', '--platform', 'android', '--no-bytecode', '--no-minify'];

if (await step('packages', installPackages)) {
  const browser = await step('browser', installBrowser);
  await step('check', command('npm', ['run', '--silent', 'check']));
  const [isBuilt, isBundled] = await Promise.all([
    step('browser build', buildWeb),
    step('Android bundle', command('expo', [...exportAndroid, '--output-dir', 'dist/android'])),
  ]);
  // Unit tests are patient enough to share the processors with the Android application. Journeys are not.
  await Promise.all([
    step('unit', unit),
    isBundled && step('Android application', command('node', ['scripts/tryAndroid.mjs'])),
  ]);
  if (browser && isBuilt) await step('journeys', journeys);
}
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
