import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import { register } from 'tsx/cjs/api';
import { startProgram } from './androidPhone.mjs';
import { projectFolder, run } from './run.mjs';

register();
const require = createRequire(import.meta.url);
const { createBackend } = require('../backend/createBackend.ts');
const routes = require('../src/navigation/routes.ts');
const { deviceKeys } = require('../src/platform/deviceKeys.ts');

const bundleFile = join(projectFolder, 'dist/android/index.android.bundle');
const bundle = readFileSync(bundleFile, 'utf8');
const compilers = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };

/** They are open already, or have nothing to show. */
const leftOut = [
  'SplashScreen',
  'MainStackNavigator',
  'GrovioFruitScreen',
  'BithumbHelpScreen',
  'BithumbBridgeScreen',
];
const names = Object.values(routes)
  .flatMap(Object.keys)
  .filter((name) => !leftOut.includes(name));

let step = "The phone's compiler";
const failures = new Set();
const fail = (reason) => failures.add(`${step}: ${reason}`);
process.on('unhandledRejection', (error) => fail(error?.stack ?? error));
process.on('uncaughtException', (error) => fail(error?.stack ?? error));

async function until(isSo, complaint) {
  const end = Date.now() + 20_000;
  while (!isSo() && Date.now() < end) await wait(2);
  if (!isSo()) fail(complaint);
}

async function tryEverything() {
  const compiler = join(
    'node_modules/hermes-compiler/hermesc',
    compilers[process.platform],
    'hermesc',
  );
  const options = '-O0 -w -emit-binary -out dist/android/bytecode'.split(' ');
  const { code, output } = await run(compiler, [...options, bundleFile]);
  if (code) return fail(output);

  step = 'The start with a link';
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
  const [order, otherOrder] = orders;
  const [itemId, otherId] = [order, otherOrder].map(({ itemInfo }) => itemInfo.itemId);
  const linkTo = (id) => `zumivo://appLink/?shareType=itemShare&zumivoItemId=${id}`;

  let stored = new Map([[deviceKeys.authToken, token]]);
  let running;
  const start = (link, { script = bundle, ...others } = {}) => {
    running?.end();
    // Whatever the former program still writes must not reach this one.
    stored = new Map(stored);
    const program = startProgram(script, { origin, stored, link, fail, ...others });
    running = program;
    program.exported('sdkKeys').push = 'our id';
    program.open(1);
    return { program, navigation: program.exported('navigationRef') };
  };
  const { program, navigation } = start(linkTo(itemId));
  const shows =
    (id, { isReady, getCurrentRoute } = navigation) =>
    () =>
      isReady() && getCurrentRoute()?.params?.itemId === id;
  await until(shows(itemId), 'its product does not open');

  const stack = program.exported('mainStack');
  const params = { ...order, item: order, orderInfo: order, orderId: order._id, itemId };
  for (step of names) {
    stack.navigate(step, {
      ...params,
      productId: itemId,
      ...(step === 'GifticonScreen' && { item: undefined }),
    });
    if (!JSON.stringify(navigation.getRootState()).includes(`"${step}"`)) fail('does not open');
    let quiet = 0;
    await until(() => {
      quiet = program.isBusy() ? 0 : quiet + 1;
      return quiet > 5;
    }, 'never stops loading');
    stack.pop(1);
  }

  step = 'A product that is shared by KakaoTalk';
  const callback = { userId: 'me', shareType: 'item' };
  await program.exported('sendLinkByKakao')({
    link: `${program.exported('AppConfig').shortLinkUrl}/product`,
    templateId: '120',
    more: { price: 9900, discount: undefined },
    serverCallbackArgs: callback,
  });
  const [[id, texts, callbackTexts] = []] = program.sharedByKakao;
  const isShared = id === 120 && texts.price === '9900' && texts.path === 'product';
  if (!isShared || 'discount' in texts || !isDeepStrictEqual({ ...callbackTexts }, callback))
    fail(`the native side gets ${JSON.stringify(program.sharedByKakao)}`);

  step = 'A second link, after the back key has closed the window';
  program.close(1);
  // Two links in one moment count as one.
  program.passTime(10_000);
  program.open(11, linkTo(otherId));
  await until(shows(otherId), 'its product does not open');

  step = 'A notification that is pressed after the back key has closed the window';
  program.close(11);
  await until(() => !program.isBusy(), 'the window never closes');
  program.passTime(10_000);
  program.pressNotification(linkTo(itemId));
  program.open(12);
  await until(shows(itemId), 'its product does not open');

  step = 'A link that comes before the system has destroyed the window that was closed';
  program.passTime(10_000);
  program.open(21, linkTo(itemId));
  await until(shows(itemId), 'its product does not open');
  program.close(11);
  await new Promise(setImmediate);
  program.passTime(10_000);
  program.receive(linkTo(otherId));
  await until(shows(otherId), 'the next one opens nothing');
  program.close(21);

  step = 'A link, after the back key has closed the window during the start';
  const early = start();
  early.program.close(1);
  early.program.open(11, linkTo(itemId));
  await until(shows(itemId, early.navigation), 'its product does not open');
  early.program.close(11);

  step = 'Coming back after the system has ended the application';
  const showsHome =
    ({ isReady, getCurrentRoute }) =>
    () =>
      isReady() && getCurrentRoute()?.name === '추천';
  const next = start();
  await until(showsHome(next.navigation), 'the home does not open');

  step = 'The next day, in the program that the back key has left alive';
  next.program.close(1);
  await until(() => !next.program.isBusy(), 'the window never closes');
  next.program.passTime(86_400_000);
  const path = '/legacy/api/v1/users/me';
  const { data: user } = await read(`/account${path}`, { headers: { 'x-access-token': token } });
  await send('/__local/rules', {
    path,
    body: { status: 200, data: { ...user, userName: '오늘' } },
  });
  next.program.open(11);
  await until(showsHome(next.navigation), 'the home does not open');
  const { userName } = next.program.exported('UserStore').userInfo;
  if (userName !== '오늘') fail(`the user is still ${userName}`);
  await read('/__local/rules', { method: 'DELETE' });

  step = 'A short link whose service is slower than the start';
  const { shortLink } = await send('/links', { link: linkTo(itemId) });
  await send('/__local/rules', {
    path: new URL(shortLink).pathname.slice('/links'.length),
    hold: true,
  });
  const slow = start(shortLink);
  await until(showsHome(slow.navigation), 'the home does not open');
  await read('/__local/rules', { method: 'DELETE' });
  await until(shows(itemId, slow.navigation), 'its product does not open');

  step = 'An advertisement that cannot be drawn, before the shop';
  const ads = [{ adId: 1, backgroundImageUrl: {} }];
  await send('/__local/rules', {
    path: '/api/v3/ads/events/targeting',
    body: { responseType: 'SUCCESS', data: { results: [{ ads }] } },
  });
  const advertised = start(null, { fail() {} });
  await until(showsHome(advertised.navigation), 'the home does not open');
  await read('/__local/rules', { method: 'DELETE' });

  const bad = bundle.replace(/(?<=function MainStackNavigator\(\) {)/, "throw new Error('bad');");
  for (const [when, script, rules, tryAgain] of [
    ['whose shop cannot be drawn', bad, [], (program) => program.press('다시 불러오기')],
    ['without a user', bundle, [{ path: '/*', status: 500 }], (program) => program.confirm()],
  ]) {
    step = `A start ${when}, while a repaired script waits`;
    for (const rule of rules) await send('/__local/rules', rule);
    let hasRestarted = false;
    const restart = () => {
      hasRestarted = true;
    };
    const { program } = start(null, { script, restart, fail() {} });
    await until(() => {
      tryAgain(program);
      return hasRestarted;
    }, 'it does not start');
    await read('/__local/rules', { method: 'DELETE' });
  }

  for (const [when, comeBack] of Object.entries({
    'A link that brings the application back': [
      (program, link) => program.receive(link),
      (program) => program.turn('active'),
    ],
    'A link right after the return to the application': [
      (program) => program.turn('active'),
      (program, link) => program.receive(link),
    ],
  })) {
    step = `${when} where an update has waited for that`;
    let hasRestarted = false;
    const old = start(null, {
      restart() {
        hasRestarted = true;
      },
    });
    await until(showsHome(old.navigation), 'the home does not open');
    await until(() => !old.program.isBusy(), 'never stops loading');
    old.program.turn('background');
    old.program.passTime(11 * 60_000);
    for (const happen of comeBack) happen(old.program, linkTo(otherId));
    await until(() => hasRestarted, 'the update does not start');
    await until(shows(otherId, start().navigation), 'its product does not open');
  }
}

await tryEverything().catch((error) => fail(error.stack));
if (failures.size) console.error([...failures].join('\n\n'));
process.exit(failures.size ? 1 : 0);
