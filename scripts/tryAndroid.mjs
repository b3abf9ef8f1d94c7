/*
 * Runs the built Android bundle in a simulated phone against a local backend and exits with code 1
 * if anything breaks. After a trial compilation with Hermes, `tryEverything` opens the screens one
 * by one and then plays through links, restarts, failures and updates. `step` names the current
 * scenario and `fail` files a reason under it, so a failed check doesn't stop the later ones. The
 * scenarios share the backend, its rules and the device storage, so their order matters, and a
 * rule has to be deleted before the next scenario starts.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import { register } from 'tsx/cjs/api';
import { startProgram } from './androidPhone.mjs';
import { projectFolder, run } from './run.mjs';

// Has to run before the `require` calls below, because they load TypeScript files.
register();
const require = createRequire(import.meta.url);
const { createBackend } = require('../backend/createBackend.ts');
const routes = require('../src/navigation/routes.ts');
const { deviceKeys } = require('../src/platform/deviceKeys.ts');

/**
 * Needs a finished build: without this file, the script ends here with an exception.
 */
const bundleFile = join(projectFolder, 'dist/android/index.android.bundle');
const bundle = readFileSync(bundleFile, 'utf8');
const compilers = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };

/**
 * This script can't open these routes: the first closes itself, the second is already open, and the others have no
 * screen.
 */
const skippedRoutes = [
  'SplashScreen',
  'MainStackNavigator',
  'GrovioFruitScreen',
  'BithumbHelpScreen',
  'BithumbBridgeScreen',
];
const names = Object.values(routes)
  .flatMap(Object.keys)
  .filter((name) => !skippedRoutes.includes(name));

/**
 * Also serves as the loop variable for the screens. An error that arrives late is filed under the
 * step that is running by then.
 */
let step = 'Hermes compiler';
/**
 * A set, because a screen can repeat the same error many times within a step.
 */
const failures = new Set();
const fail = (reason) => failures.add(`${step}: ${reason}`);
// Errors in the app's own callbacks reach no `await` here. Without these two handlers, Node would
// end the process at the first one.
process.on('unhandledRejection', (error) => fail(error?.stack ?? error));
process.on('uncaughtException', (error) => fail(error?.stack ?? error));

/**
 * Checks every 2 ms for up to 20 seconds. A timeout is recorded rather than thrown, so the caller
 * continues. `condition` runs once more after the loop, so it has to tolerate extra calls.
 */
async function waitUntil(condition, message) {
  const end = Date.now() + 20_000;
  while (!condition() && Date.now() < end) await wait(2);
  if (!condition()) fail(message);
}

async function tryEverything() {
  const compiler = join(
    'node_modules/hermes-compiler/hermesc',
    compilers[process.platform],
    'hermesc',
  );
  const options = '-O0 -w -emit-binary -out dist/android/bytecode'.split(' ');
  // Only tests whether Hermes accepts the code. The steps below run the JavaScript text, not this
  // bytecode.
  const { code, output } = await run(compiler, [...options, bundleFile]);
  if (code) return fail(output);

  step = 'Start with a link';
  const { origin } = await createBackend();
  const read = async (path, init) => (await fetch(origin + path, init)).json();
  const send = (path, body) =>
    read(path, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
  const { token } = (await send('/__local/act', { do: 'user', phoneNumber: '01088889999' })).data;
  const { data: orders } = await read('/backend/orders', { headers: { 'x-access-token': token } });
  // Two different products are needed, so that a later link can be told apart from the product
  // that is already open.
  const [order, otherOrder] = orders;
  const [itemId, otherId] = [order, otherOrder].map(({ itemInfo }) => itemInfo.itemId);
  const linkTo = (id) => `zumivo://appLink/?shareType=itemShare&zumivoItemId=${id}`;

  let stored = new Map([[deviceKeys.authToken, token]]);
  let currentApp;
  // Ends the previous app and starts a new one with the storage that it left behind, so logins and
  // saved data carry over as on a real device.
  const start = (link, { script = bundle, ...others } = {}) => {
    currentApp?.end();
    // Copies the storage, because the app that was just closed may still write to the original.
    stored = new Map(stored);
    // `others` comes last, so a step that expects errors can replace `fail` with an empty
    // function.
    const app = startProgram(script, { origin, stored, link, fail, ...others });
    currentApp = app;
    app.exported('sdkKeys').push = 'our id';
    app.open(1);
    return { app, navigation: app.exported('navigationRef') };
  };
  const { app, navigation } = start(linkTo(itemId));
  // Returns a condition for `waitUntil`. Later starts have to pass their own `navigation`, because
  // the default belongs to the first app.
  const isProductShown =
    (id, { isReady, getCurrentRoute } = navigation) =>
    () =>
      isReady() && getCurrentRoute()?.params?.itemId === id;
  await waitUntil(isProductShown(itemId), 'the product does not open');

  const stack = app.exported('mainStack');
  // Offers the same order under several names, because the screens read different params.
  const params = { ...order, item: order, orderInfo: order, orderId: order._id, itemId };
  for (step of names) {
    stack.navigate(step, {
      ...params,
      productId: itemId,
      ...(step === 'GifticonScreen' && { item: undefined }),
    });
    // Searches the whole state, so a nested screen counts too. The quotes prevent a match with a
    // longer name that contains this one.
    if (!JSON.stringify(navigation.getRootState()).includes(`"${step}"`)) fail('does not open');
    // Requires six idle checks in a row. After five idle checks, a busy one resets the count to 0,
    // so a short gap between two requests doesn't pass as the end of loading.
    let idleChecks = 0;
    await waitUntil(() => {
      idleChecks = app.isBusy() ? 0 : idleChecks + 1;
      return idleChecks > 5;
    }, 'never stops loading');
    stack.pop(1);
  }

  step = 'Sharing a product in KakaoTalk';
  const callback = { userId: 'me', shareType: 'item' };
  await app.exported('shareLinkByKakao')({
    link: `${app.exported('AppConfig').shortLinkUrl}/product`,
    templateId: '120',
    extraArgs: { price: 9900, discount: undefined },
    serverCallbackArgs: callback,
  });
  // The default `[]` leaves `id` undefined if nothing was shared, which then counts as a failure.
  // Otherwise, the template '120' must arrive as a number, the price 9900 as text, and the
  // undefined discount not at all.
  const [[id, texts, callbackTexts] = []] = app.sharedByKakao;
  const isShared = id === 120 && texts.price === '9900' && texts.path === 'product';
  // The spread makes a plain object, because `isDeepStrictEqual` also compares prototypes.
  if (!isShared || 'discount' in texts || !isDeepStrictEqual({ ...callbackTexts }, callback))
    fail(`the native side received ${JSON.stringify(app.sharedByKakao)}`);

  step = 'A second link after the back key closed the window';
  app.close(1);
  // The app ignores a link that follows another link within three seconds.
  app.advanceTime(10_000);
  app.open(11, linkTo(otherId));
  await waitUntil(isProductShown(otherId), 'the product does not open');

  step = 'A tap on a notification after the back key closed the window';
  app.close(11);
  await waitUntil(() => !app.isBusy(), 'the window never closes');
  app.advanceTime(10_000);
  // The link arrives only through the notification; the window itself opens without one.
  app.tapNotification(linkTo(itemId));
  app.open(12);
  await waitUntil(isProductShown(itemId), 'the product does not open');

  step = 'A link before the system has destroyed the closed window';
  app.advanceTime(10_000);
  app.open(21, linkTo(itemId));
  await waitUntil(isProductShown(itemId), 'the product does not open');
  app.close(11);
  await new Promise(setImmediate);
  app.advanceTime(10_000);
  app.receive(linkTo(otherId));
  await waitUntil(isProductShown(otherId), 'the second product does not open');
  app.close(21);

  step = 'A link after the back key closed the window during start-up';
  // Nothing is awaited before `close`, so the window closes while the app is still starting.
  const earlyStart = start();
  earlyStart.app.close(1);
  earlyStart.app.open(11, linkTo(itemId));
  await waitUntil(isProductShown(itemId, earlyStart.navigation), 'the product does not open');
  earlyStart.app.close(11);

  step = 'Restart after the system ended the process';
  const isHomeShown =
    ({ isReady, getCurrentRoute }) =>
    () =>
      isReady() && getCurrentRoute()?.name === '추천';
  const nextStart = start();
  await waitUntil(isHomeShown(nextStart.navigation), 'the home screen does not open');

  step = 'Reopening the next day, in a process that survived the back key';
  nextStart.app.close(1);
  await waitUntil(() => !nextStart.app.isBusy(), 'the window never closes');
  nextStart.app.advanceTime(86_400_000);
  const path = '/legacy/api/v1/users/me';
  const { data: user } = await read(`/account${path}`, { headers: { 'x-access-token': token } });
  // Renames the user on the server after one day (86,400,000 ms). If the app still has the old
  // name afterwards, it has kept outdated data.
  await send('/__local/rules', {
    path,
    body: { status: 200, data: { ...user, userName: '오늘' } },
  });
  nextStart.app.open(11);
  await waitUntil(isHomeShown(nextStart.navigation), 'the home screen does not open');
  const { userName } = nextStart.app.exported('UserStore').userInfo;
  if (userName !== '오늘') fail(`the user is still ${userName}`);
  await read('/__local/rules', { method: 'DELETE' });

  step = 'A short link whose service responds after start-up';
  const { shortLink } = await send('/links', { link: linkTo(itemId) });
  // Holds back the response until the rules are deleted, so the home screen has to open first. The
  // rule's path omits the service's prefix: `/links/abc` becomes `/abc`.
  await send('/__local/rules', {
    path: new URL(shortLink).pathname.slice('/links'.length),
    hold: true,
  });
  const slowStart = start(shortLink);
  await waitUntil(isHomeShown(slowStart.navigation), 'the home screen does not open');
  await read('/__local/rules', { method: 'DELETE' });
  await waitUntil(isProductShown(itemId, slowStart.navigation), 'the product does not open');

  step = 'A splash ad that fails to render';
  // An object in place of the image's address makes the ad fail. The errors are expected, so only
  // the home screen counts.
  const ads = [{ adId: 1, backgroundImageUrl: {} }];
  await send('/__local/rules', {
    path: '/api/v3/ads/events/targeting',
    body: { responseType: 'SUCCESS', data: { results: [{ ads }] } },
  });
  const startWithAd = start(null, { fail() {} });
  await waitUntil(isHomeShown(startWithAd.navigation), 'the home screen does not open');
  await read('/__local/rules', { method: 'DELETE' });

  // Inserts the exception right after the function's opening brace, which works only while the
  // bundle keeps this function name.
  const brokenBundle = bundle.replace(
    /(?<=function MainStackNavigator\(\) {)/,
    "throw new Error('bad');",
  );
  for (const [description, script, rules, tryAgain] of [
    ['with a render error', brokenBundle, [], (app) => app.press('다시 불러오기')],
    ['without a user', bundle, [{ path: '/*', status: 500 }], (app) => app.confirm()],
  ]) {
    step = `Start ${description}, with a fixed version available as an update`;
    for (const rule of rules) await send('/__local/rules', rule);
    let hasRestarted = false;
    const restart = () => {
      hasRestarted = true;
    };
    const { app } = start(null, { script, restart, fail() {} });
    // Repeats the tap in every check, because the button or dialog may not be there yet.
    await waitUntil(() => {
      tryAgain(app);
      return hasRestarted;
    }, 'the update is not installed');
    await read('/__local/rules', { method: 'DELETE' });
  }

  // The link can arrive before or after the app becomes active, and must survive the restart in
  // both orders.
  for (const [description, actions] of Object.entries({
    'A link that opens the app from the background': [
      (app, link) => app.receive(link),
      (app) => app.turn('active'),
    ],
    'A link right after returning to the app': [
      (app) => app.turn('active'),
      (app, link) => app.receive(link),
    ],
  })) {
    step = `${description}, when an update is installed on return`;
    let hasRestarted = false;
    const outdatedStart = start(null, {
      restart() {
        hasRestarted = true;
      },
    });
    await waitUntil(isHomeShown(outdatedStart.navigation), 'the home screen does not open');
    await waitUntil(() => !outdatedStart.app.isBusy(), 'never stops loading');
    outdatedStart.app.turn('background');
    outdatedStart.app.advanceTime(11 * 60_000);
    for (const action of actions) action(outdatedStart.app, linkTo(otherId));
    await waitUntil(() => hasRestarted, 'the update is not installed');
    // This start receives no link. The product opens only if the outdated app saved the link
    // before restarting, since `start` passes on its storage.
    await waitUntil(isProductShown(otherId, start().navigation), 'the product does not open');
  }
}

// An unexpected exception skips the remaining steps, but is still reported under the current one.
await tryEverything().catch((error) => fail(error.stack));
if (failures.size) console.error([...failures].join('\n\n'));
process.exit(failures.size ? 1 : 0);
