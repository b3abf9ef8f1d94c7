import { execFileSync } from 'node:child_process';
import {
  copyFileSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { AndroidConfig } from 'expo/config-plugins';
import { AppConfig } from '../config/AppConfig';
import { AppLinkHelper } from './AppLinkHelper';
import { createDynamicItemLinkRaw } from './DynamicLinkUtils';
import { buildLongLink } from './longLink';
import { shareLinkBuilders } from './shareLinkBuilders';

const project = join(__dirname, '../..');
const copy = mkdtempSync(join(tmpdir(), 'android-'));
afterAll(() => rmSync(copy, { recursive: true }));

const settings = {
  EXPO_PUBLIC_BACKEND_URL: 'https://backend.example/v1',
  EXPO_PUBLIC_SHORT_LINK_URL: 'https://links.example',
  EXPO_PUBLIC_WEB_URL: 'https://web.example',
  UPDATES_URL: 'https://updates.example',
  UPDATES_CERTIFICATE: './certificate.pem',
};

/** Returns files with sorted lines, because the order of the lines may vary. */
function prebuild() {
  execFileSync('node', ['node_modules/expo/bin/cli', 'prebuild', '-p', 'android', '--no-install'], {
    cwd: copy,
    env: { ...process.env, ...settings, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    stdio: 'pipe',
  });
  const files = readdirSync(join(copy, 'android'), { recursive: true, withFileTypes: true })
    .filter((file) => file.isFile())
    .map(({ parentPath, name }) => join(parentPath, name));
  return new Map(
    files.map((path) => [path, readFileSync(path, 'latin1').split('\n').sort().join('\n')]),
  );
}

/** All permissions of the app, with the reason for each. */
const purposes = {
  ACCESS_COARSE_LOCATION: 'services that show what is near',
  ACCESS_FINE_LOCATION: 'services that show what is near',
  ACCESS_NETWORK_STATE: 'pictures and SDKs that wait for a network',
  ACTIVITY_RECOGNITION: 'the pedometer',
  AD_ID: 'finding out which advertisement led to an installation',
  INTERNET: 'everything',
  POST_NOTIFICATIONS: 'messages about orders and offers',
  READ_CONTACTS: 'finding friends by their phone numbers',
  VIBRATE: 'games',
  WAKE_LOCK: 'reports that go out while the phone sleeps',
};

const packages = join(project, 'node_modules');
const packageNames = readdirSync(packages).flatMap((name) =>
  name.startsWith('@')
    ? readdirSync(join(packages, name)).map((packageName) => `${name}/${packageName}`)
    : name,
);
const searchPackages = (file: string, pattern: RegExp) =>
  packageNames
    .map((name) => join(packages, name, 'android', file))
    .filter((path) => existsSync(path))
    .flatMap((path) => [...readFileSync(path, 'utf8').matchAll(pattern)])
    .map(([, name]) => name!);

const permissionsOfPackages = () =>
  searchPackages('src/main/AndroidManifest.xml', /<uses-permission\s+android:name="([^"]+)"/g);

const shortName = (permission: string) => permission.split('.').at(-1)!;

test('every Gradle project that a package depends on is installed', () => {
  const projects = packageNames.map((name) => name.replace(/^@/, '').replace('/', '_'));
  // Most dependencies inside an `if` are optional. The pattern skips them, because they are indented by more than two
  // spaces.
  const direct = searchPackages('build.gradle', /^(?: {2})?\w+ project\(['"]:@?([^'"]+)['"]\)/gm);
  const ofKakao = searchPackages('build.gradle', /getWorkspaceProject\("([^"]+)"\)/g);
  const expectedPackages = [...direct, ...ofKakao.map((name) => `react-native-kakao_${name}`)];
  expect(expectedPackages).toEqual(
    expect.arrayContaining(['expo-json-utils', 'react-native-kakao_core']),
  );
  expect(expectedPackages.filter((name) => !projects.includes(name))).toEqual([]);
});

// Runs `expo prebuild` twice, which takes minutes on a busy machine.
test('prebuild always generates the expected Android project', async () => {
  copyFileSync(join(project, 'package.json'), join(copy, 'package.json'));
  for (const name of ['.env.example', 'app.config.js', 'assets', 'google-services.json'])
    symlinkSync(join(project, name), join(copy, name));
  for (const name of ['node_modules', 'scripts', 'src'])
    symlinkSync(join(project, name), join(copy, name));
  writeFileSync(join(copy, settings.UPDATES_CERTIFICATE), 'certificate');
  const first = prebuild();
  const second = prebuild();
  const names = [...new Set([...first.keys(), ...second.keys()])];
  expect(names.filter((name) => first.get(name) !== second.get(name))).toEqual([]);

  const { manifest } = await AndroidConfig.Manifest.readAndroidManifestAsync(
    join(copy, 'android/app/src/main/AndroidManifest.xml'),
  );
  const requestedPermissions = manifest['uses-permission']!.map(({ $ }) => $);
  const removed = requestedPermissions.filter((each) => each['tools:node'] === 'remove');
  const allPermissions = [
    ...requestedPermissions.map((each) => each['android:name']),
    ...permissionsOfPackages(),
  ].filter((name) => !removed.some((each) => each['android:name'] === name));
  expect([...new Set(allPermissions.map(shortName))].sort()).toEqual(Object.keys(purposes));

  const [application] = manifest.application!;
  const settingOf = (name: string) =>
    application!['meta-data']!.find(({ $ }) => $['android:name'].endsWith(name))?.$[
      'android:value'
    ];
  // `ERROR_RECOVERY_ONLY` lets the app download a fix after an update that crashes at start.
  expect(settingOf('EXPO_UPDATES_CHECK_ON_LAUNCH')).toBe('ERROR_RECOVERY_ONLY');
  // Without these values, changing the font size would restart the app at the home screen.
  const { $: mainActivity } = AndroidConfig.Manifest.getMainActivityOrThrow({ manifest });
  expect(String(mainActivity['android:configChanges']).split('|')).toEqual(
    expect.arrayContaining(['uiMode', 'density', 'fontScale', 'fontWeightAdjustment', 'locale']),
  );

  // Our Expo plugin sets this field of `expo-linking`. An update could rename the field.
  const extraName = 'initialURL';
  const mainActivityCode = readFileSync(
    join(copy, 'android/app/src/main/java/com/uvesma/zumivo/android/MainActivity.kt'),
    'utf8',
  );
  expect(mainActivityCode).toMatch(
    new RegExp(`fun onNewIntent[^}]+ExpoLinkingModule\\.${extraName} = `),
  );
  expect(mainActivityCode).toContain('setIntent(intent)');
  const linking = 'expo-linking/android/src/main/java/expo/modules/linking/ExpoLinkingModule.kt';
  expect(readFileSync(join(packages, linking), 'utf8')).toContain(`var ${extraName}: Uri?`);

  const activities = application!.activity!;
  const exported = activities.filter(({ $ }) => $['android:exported'] === 'true');
  expect(exported.map(({ $ }) => $['android:name'])).toEqual([
    '.MainActivity',
    'com.kakao.sdk.auth.AuthCodeHandlerActivity',
  ]);

  const claims = exported
    .flatMap((activity) => activity['intent-filter'] ?? [])
    .flatMap(({ data }) => data ?? [])
    .map(({ $ }) => $);
  const isClaimed = (link: string) => {
    const { protocol, host, pathname } = new URL(link);
    return claims.some(
      (claim) =>
        `${claim['android:scheme']}:` === protocol &&
        claim['android:host'] === host &&
        (claim['android:path'] === pathname ||
          pathname.startsWith(claim['android:pathPrefix'] ?? ' ')),
    );
  };
  Object.assign(AppConfig, {
    backendUrl: settings.EXPO_PUBLIC_BACKEND_URL,
    shortLinkUrl: settings.EXPO_PUBLIC_SHORT_LINK_URL,
    webUrl: settings.EXPO_PUBLIC_WEB_URL,
  });
  const { backendUrl, shortLinkUrl, webUrl } = AppConfig;
  const shared = [
    ...Object.values(shareLinkBuilders).map((kind) =>
      buildLongLink(kind({ userId: 'me' } as never)),
    ),
    createDynamicItemLinkRaw({ itemId: '1', userId: 'me' }),
    await AppLinkHelper.create({}, false),
    `${shortLinkUrl}/short`,
  ];
  expect(shared.filter((link) => !isClaimed(link))).toEqual([]);
  const pages = [
    `${webUrl}/terms`,
    `${webUrl}/download`,
    `${backendUrl}/users/me`,
    // Only the backend can expand this short link, so the link must not open the app.
    `${backendUrl}/applink/short`,
  ];
  expect(pages.filter(isClaimed)).toEqual([]);
}, 240_000);
