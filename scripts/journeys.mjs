import { buildWeb } from './buildWeb.mjs';
import { installBrowser } from './installBrowser.mjs';
import { run, tell } from './run.mjs';

await tell(async () => {
  await installBrowser();
  await buildWeb();
  const { code } = await run('playwright', ['test', ...process.argv.slice(2)], { show: true });
  process.exit(code);
});
