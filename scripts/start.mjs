import { buildWeb } from './buildWeb.mjs';
import { installPackages } from './install.mjs';
import { run } from './run.mjs';

try {
  await installPackages();
  await buildWeb();
} catch (failure) {
  console.error(failure.message);
  process.exit(1);
}
const { code } = await run('tsx', ['backend/serve.ts']);
process.exit(code);
