/*
 * Makes sure that a browser and a Korean font exist before the journeys run. It installs both
 * where it can, then searches for the browser again and throws if there is still none.
 */
import { findBrowser } from './findBrowser.mjs';
import { mustRun, run } from './run.mjs';

async function hasKoreanFont() {
  // `fc-list` also succeeds when no font matches, so the output must be checked too.
  const { code, output } = await run('fc-list', [':lang=ko']);
  return code === 0 && output !== '';
}

/** Installs Chromium and a Korean font for the journeys. Needs root rights and apt-get. */
export async function installBrowser() {
  if (findBrowser() && (await hasKoreanFont())) return;
  // Windows has no `getuid`. The result is then false, and the installation is skipped.
  const isRoot = process.getuid?.() === 0;
  if (isRoot && (await run('apt-get', ['--version'])).code === 0) {
    console.log('Installing Chromium and a Korean font …');
    const failure = 'Chromium could not be installed';
    await mustRun(failure, 'apt-get', ['update']);
    const packages = ['chromium-headless-shell', 'fonts-noto-cjk'];
    await mustRun(failure, 'apt-get', ['install', '-y', '--no-install-recommends', ...packages]);
  }
  if (!findBrowser())
    throw new Error(
      'The journeys need Chromium: install it, or set CHROMIUM_PATH to where it is installed.',
    );
}
