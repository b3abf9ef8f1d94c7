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

/** Everywhere an application can keep something. */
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
 * What the application keeps is worth nothing on another phone: the key to the session stays behind, and the attribution
 * SDK would take the new phone for the old one. That SDK brings rules of its own, which have to give way. A move to a
 * new phone asks for such rules even where backups are off.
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

/** Only the developer's menu lies over other applications, and debug builds ask for that themselves. */
const withoutOverlays = (config) =>
  withAndroidManifest(config, (project) => {
    AndroidConfig.Permissions.removePermissions(project.modResults, [
      'android.permission.SYSTEM_ALERT_WINDOW',
    ]);
    return project;
  });

/** Without them the system ends the activity, and the shop begins again at its home. React Native draws anew by itself. */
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

/** Whoever makes the letters larger or connects a mouse, half-way through a form, finds the form again. */
const withoutRestarts = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const known = $['android:configChanges'].split('|');
    // A project that is there already has them.
    $['android:configChanges'] = [...new Set([...known, ...settingsThatMayChange])].join('|');
    return project;
  });

/** Lines of Kotlin that go before the one which fits `anchor`. */
const addKotlin = (project, tag, anchor, newSrc) => {
  const src = project.modResults.contents;
  const { contents } = mergeContents({ src, tag, comment: '//', anchor, offset: 0, newSrc });
  project.modResults.contents = contents;
};

/**
 * Whoever comes back from the list of recent applications wants to see the shop, not what a link opened yesterday. The
 * system keeps that link as long as the application stands in the list.
 *
 * If it has ended the application meanwhile, a new link comes right after the start. Expo takes none before it has looked
 * for an updated script, so the link is left where the script will look for it. The attribution SDK, which alone knows what
 * its short links stand for, looks for them in the intent of the activity.
 */
const withLatestLink = (config) =>
  withMainActivity(config, (project) => {
    addKotlin(
      project,
      'former-link',
      /super\.onCreate\(/,
      `    val fromHistory = android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY
    if (savedInstanceState != null || (intent.flags and fromHistory) != 0) intent.data = null`,
    );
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
 * The shop is light on phones in dark mode as well. Expo says so only after React Native has chosen the colors of the
 * system's lower bar: below a white screen that would be a grey strip.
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

/** Kakao publishes its SDK in a repository of its own. */
const withKakaoRepository = (config) =>
  withGradleProperties(config, (project) => {
    const url = env.KAKAO_MAVEN_REPOSITORY;
    const value = JSON.stringify(url ? [{ url }] : []);
    const key = 'android.extraMavenRepos';
    // A project that is there already has it.
    project.modResults = project.modResults.filter((line) => line.key !== key);
    project.modResults.push({ type: 'property', key, value });
    return project;
  });

/** With the 512 MB of Expo's template, release builds of this size end for want of memory. */
const withRoomForGradle = (config) =>
  withGradleProperties(config, (project) => {
    const options = project.modResults.find(({ key }) => key === 'org.gradle.jvmargs');
    options.value = options.value.replace(/(?<=MaxMetaspaceSize=)\d+(?=m)/, (megabytes) =>
      Math.max(megabytes, 1024),
    );
    return project;
  });

/** In place of a service without an address the application asks the local backend, which no buyer's phone has. */
const withMissingSettingsNamed = (config) =>
  withAndroidManifest(config, (project) => {
    const [needed] = readFileSync(join(__dirname, '../.env.example'), 'utf8').split('\n# Optional');
    const missing = [...needed.matchAll(/^# (\w+)=$/gm)]
      .map(([, name]) => name)
      .filter((name) => !env[name]);
    const repository = 'KAKAO_MAVEN_REPOSITORY';
    if (missing.includes(repository)) {
      console.warn(
        `Gradle will fail: no build finds Kakao's SDK without the setting ${repository}.`,
      );
    }
    const others = missing.filter((name) => name !== repository);
    if (others.length > 0) {
      console.warn(
        `Good for a debug build with the local backend only. A release build also needs these settings: ${others.join(', ')}`,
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
