import { buildWeb } from './buildWeb.mjs';
import { run } from './run.mjs';

try {
  await buildWeb();
} catch (failure) {
  console.error(failure.message);
  process.exit(1);
}
const { code } = await run('playwright', ['test', ...process.argv.slice(2)]);
process.exit(code);
