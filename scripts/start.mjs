import { createRequire } from 'node:module';
import { buildWeb } from './buildWeb.mjs';
import { installPackages } from './installPackages.mjs';
import { requirePorts } from './requirePorts.mjs';
import { endWithNpm, exitOnError } from './run.mjs';

await exitOnError(async () => {
  const port = await requirePorts(2);
  await installPackages();
  await buildWeb();
  // Runs the backend in this process. A child process could keep running after this one has ended.
  const { register } = await import('tsx/cjs/api');
  register();
  const { createBackend } = createRequire(import.meta.url)('../backend/createBackend.ts');
  const { origin } = await createBackend({ port });
  endWithNpm();
  console.log(`The app is running at ${origin}`);
});
