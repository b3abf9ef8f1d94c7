import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { projectFolder, run } from './run.mjs';

/** Without these environment variables, the build leaves out the advertising packages. */
const env = { ADMOB_APPLICATION_ID: 'any', EXPO_PUBLIC_AD_MEDIATION_KEY: 'any' };

/** Searches all files of the package, because a Kotlin file can have another name than its class. */
function hasClass(folder, fullName) {
  const [, packageName, name] = fullName.match(/^(?:(.*)\.)?(\w+)$/);
  const declaration = new RegExp(`\\bclass ${name}\\b`);
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(
      (file) => file.isFile() && file.parentPath.replaceAll(sep, '.').endsWith(`.${packageName}`),
    )
    .some((file) => declaration.test(readFileSync(join(file.parentPath, file.name), 'utf8')));
}

/** Throws if Expo doesn't recognize a package in `modules`. Otherwise, Expo would silently leave out the package. */
async function checkOwnModules() {
  const args = ['resolve', '--platform', 'android', '--json'];
  const { code, output } = await run('expo-modules-autolinking', args);
  if (code) throw new Error(output);
  const foundModules = JSON.parse(output)
    .modules.filter(({ projects }) =>
      projects.some(({ modules, packages }) => modules.length + packages.length),
    )
    .map(({ packageName }) => packageName);
  const unknown = readdirSync(join(projectFolder, 'modules')).filter(
    (name) => !foundModules.includes(name),
  );
  if (unknown.length)
    throw new Error(`Expo doesn't find these packages in modules: ${unknown.join(', ')}.`);
}

/** Fails if a package lacks a native class that React Native's generated Java code needs. */
export async function checkPackageList() {
  await checkOwnModules();
  const args = ['react-native-config', '--platform', 'android', '--json'];
  const { code, output } = await run('expo-modules-autolinking', args, { env });
  if (code) throw new Error(output);
  const unknown = Object.values(JSON.parse(output).dependencies).flatMap(({ name, platforms }) => {
    const { packageImportPath, packageInstance, sourceDir } = platforms.android;
    const [fullName, shortName] = packageImportPath.match(/[\w.]+\.(\w+)(?=;)/);
    const created = packageInstance.replace(new RegExp(`\\b${shortName}\\b`, 'g'), fullName);
    return [...created.matchAll(/\bnew ([\w.]+)/g)]
      .filter(([, className]) => !hasClass(sourceDir, className))
      .map(([, className]) => `${name} has no class ${className}`);
  });
  if (unknown.length)
    throw new Error(`The Android build would not compile: ${unknown.join(', ')}.`);
}
