/*
 * Runs the Playwright tests against a current build, after making sure of a browser. The process
 * ends with Playwright's exit code, so callers notice failures.
 */
import { buildWeb } from './buildWeb.mjs';
import { installBrowser } from './installBrowser.mjs';
import { matchInProject } from './matchInProject.mjs';
import { exitOnError, run } from './run.mjs';

await exitOnError(async () => {
  await installBrowser();
  await buildWeb();
  const choice = matchInProject(process.argv.slice(2));
  const { code } = await run('playwright', ['test', ...choice], { show: true });
  process.exit(code);
});
