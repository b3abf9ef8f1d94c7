import { exitOnError, mustRun, run } from './run.mjs';

// Both kinds of test are chosen in one way: by a file, or by `-g` and a part of the test's name.
const choice = process.argv.slice(2).map((word) => (word === '-g' ? '--testNamePattern' : word));

await exitOnError(async () => {
  await mustRun('The GraphQL documents could not be compiled', 'relay-compiler', []);
  // No test leans on the one before. The summary names the seed: `-- --seed=N` runs them in the same order again.
  const { code } = await run('jest', ['--randomize', ...choice], { show: true });
  process.exit(code);
});
