import { buildWeb } from './buildWeb.mjs';
import { installBrowser } from './installBrowser.mjs';
import { exitOnError, run } from './run.mjs';

await exitOnError(async () => {
  await installBrowser();
  await buildWeb();
  const { code } = await run('playwright', ['test', ...process.argv.slice(2)], { show: true });
  process.exit(code);
});
