import { matchInProject } from './matchInProject.mjs';
import { exitOnError, mustRun, run } from './run.mjs';

// Accepts a file, or `-g` and part of a title.
const choice = matchInProject(process.argv.slice(2)).map((word) =>
  word === '-g' ? '--testNamePattern' : word,
);

await exitOnError(async () => {
  await mustRun('The GraphQL documents could not be compiled', 'relay-compiler', []);
  // Tests run in random order. To repeat an order, add `-- --seed=N` with the seed that Jest has printed.
  const { code } = await run('jest', ['--randomize', ...choice], { show: true });
  process.exit(code);
});
