const { mkdirSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const {
  AndroidConfig,
  withAndroidManifest,
  withDangerousMod,
  withGradleProperties,
  withMainActivity,
  withMainApplication,
} = require('expo/config-plugins');
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode');

const { env } = process;

/** Storage locations of an Android app. The `device_` domains are readable before the first unlock after a restart. */
const domains = ['root', 'file', 'database', 'sharedpref'];
const exclusions = [...domains, ...domains.map((domain) => `device_${domain}`), 'external']
  .map((domain) => `    <exclude domain="${domain}" path="." />\n`)
  .join('');
const nothingLeaves = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${exclusions}  </cloud-backup>
  <device-transfer>
${exclusions}  </device-transfer>
</data-extraction-rules>
`;

/**
 * Prevents Android from copying the app's data to a new phone, which couldn't decrypt the session token.
 * `allowBackup="false"` isn't enough.
 */
const withoutBackup = (config) =>
  withDangerousMod(
    withAndroidManifest(config, (project) => {
      Object.assign(project.modResults.manifest.application[0].$, {
        'android:fullBackupContent': 'false',
        'android:dataExtractionRules': '@xml/nothing_leaves',
        'tools:replace':
          'android:allowBackup,android:fullBackupContent,android:dataExtractionRules',
      });
      return project;
    }),
    [
      'android',
      (project) => {
        const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
        mkdirSync(folder, { recursive: true });
        writeFileSync(join(folder, 'nothing_leaves.xml'), nothingLeaves);
        return project;
      },
    ],
  );

/**
 * Removes the permission to draw over other apps from release builds. Expo's template requests the permission in all
 * builds.
 */
const withoutOverlays = (config) =>
  withAndroidManifest(config, (project) => {
    AndroidConfig.Permissions.removePermissions(project.modResults, [
      'android.permission.SYSTEM_ALERT_WINDOW',
    ]);
    return project;
  });

/** System settings that may change without a restart of the activity. A restart would show the home screen. */
const settingsThatMayChange = [
  'colorMode',
  'density',
  'fontScale',
  'fontWeightAdjustment',
  'layoutDirection',
  'locale',
  'navigation',
  'touchscreen',
];

/** Keeps a half-filled form when the user enlarges the font or changes the phone's language. */
const withoutRestarts = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const known = $['android:configChanges'].split('|');
    // Removes duplicates, because the plugin may have run before.
    $['android:configChanges'] = [...new Set([...known, ...settingsThatMayChange])].join('|');
    return project;
  });

const addKotlin = (project, tag, anchor, newSrc) => {
  const src = project.modResults.contents;
  const { contents } = mergeContents({ src, tag, comment: '//', anchor, offset: 0, newSrc });
  project.modResults.contents = contents;
};

/** Ignores old links, which Android may deliver again when the user reopens the app. */
const withLatestLink = (config) =>
  withMainActivity(config, (project) => {
    addKotlin(
      project,
      'former-link',
      /super\.onCreate\(/,
      `    val fromHistory = android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY
    if (savedInstanceState != null || (intent.flags and fromHistory) != 0) intent.data = null`,
    );
    // Expo ignores links that arrive during start-up, so this code stores them. `setIntent` passes new links to the
    // attribution SDK.
    addKotlin(
      project,
      'early-link',
      /override fun onCreate\(/,
      `  override fun onNewIntent(intent: android.content.Intent) {
    intent.data?.let { expo.modules.linking.ExpoLinkingModule.initialURL = it }
    super.onNewIntent(intent)
    setIntent(intent)
  }
`,
    );
    return project;
  });

/**
 * Forces the light theme before React Native chooses the color of the navigation bar. Expo's own setting comes too
 * late.
 */
const withLightBars = (config) =>
  withMainApplication(config, (project) => {
    addKotlin(
      project,
      'light-bars',
      /loadReactNative\(this\)/,
      `    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO
    )`,
    );
    return project;
  });

/** Kakao publishes its SDK in its own Maven repository. */
const withKakaoRepository = (config) =>
  withGradleProperties(config, (project) => {
    const url = env.KAKAO_MAVEN_REPOSITORY;
    const value = JSON.stringify(url ? [{ url }] : []);
    const key = 'android.extraMavenRepos';
    // Replaces the line that an earlier run added.
    project.modResults = project.modResults.filter((line) => line.key !== key);
    project.modResults.push({ type: 'property', key, value });
    return project;
  });

/** Release builds run out of memory with the 512 MB of Expo's template. */
const withRoomForGradle = (config) =>
  withGradleProperties(config, (project) => {
    const options = project.modResults.find(({ key }) => key === 'org.gradle.jvmargs');
    options.value = options.value.replace(/(?<=MaxMetaspaceSize=)\d+(?=m)/, (megabytes) =>
      Math.max(megabytes, 1024),
    );
    return project;
  });

/** Warns about missing settings that release builds need. */
const withMissingSettingsNamed = (config) =>
  withAndroidManifest(config, (project) => {
    const [needed] = readFileSync(join(__dirname, '../.env.example'), 'utf8').split('\n# Optional');
    const missing = [...needed.matchAll(/^# (\w+)=$/gm)]
      .map(([, name]) => name)
      .filter((name) => !env[name]);
    const repository = 'KAKAO_MAVEN_REPOSITORY';
    if (missing.includes(repository)) {
      console.warn(`The Gradle build will fail: set ${repository} to find Kakao's SDK.`);
    }
    const others = missing.filter((name) => name !== repository);
    if (others.length > 0) {
      console.warn(
        `This works only for debug builds with the local backend. Release builds also need these settings: ${others.join(', ')}`,
      );
    }
    return project;
  });

module.exports = {
  withKakaoRepository,
  withLatestLink,
  withLightBars,
  withMissingSettingsNamed,
  withoutBackup,
  withoutOverlays,
  withoutRestarts,
  withRoomForGradle,
};
