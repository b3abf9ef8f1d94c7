import { installPackages } from './install.mjs';
import { run } from './run.mjs';

const steps = [
  { name: 'check', command: 'npm', args: ['run', '--silent', 'check'] },
  { name: 'unit', command: 'npm', args: ['run', '--silent', 'unit'] },
  {
    name: 'Android bundle',
    command: 'expo',
    args: ['export', '--platform', 'android', '--output-dir', 'dist/android'],
  },
  { name: 'journeys', command: 'npm', args: ['run', '--silent', 'journeys'] },
];

await installPackages();
let failed = 0;
for (const { name, command, args } of steps) {
  const { code } = await run(command, args);
  if (code !== 0) failed++;
  console.log(`${code === 0 ? 'passed' : 'FAILED'}: ${name}`);
}
console.log(`${steps.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
