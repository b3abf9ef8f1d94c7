import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Frame, Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { createScreenLink } from '../src/app/screenLinkInTest';
import { continueToCheckout } from './openCheckout';
import { type Backend, expect, getLaunchUrl, openLink, test as shopTest } from './test';

declare global {
  interface Window {
    heard: string[];
  }
}

interface Website {
  origin: string;
  /** Maps each path to its HTML or, for a redirect, to the target URL. */
  pages: Record<string, string>;
}

const test = shopTest.extend<{ website: Website }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from the pattern
  website: async ({}, use) => {
    const pages: Website['pages'] = {};
    const recordingScript = `<!doctype html><script>
      heard = [];
      addEventListener('message', ({ data }) => heard.push(JSON.stringify(data)));
    </script>`;
    const server = createServer(({ url = '' }, response) => {
      const page = pages[url] ?? '';
      if (page.startsWith('http')) return response.writeHead(302, { location: page }).end();
      response.setHeader('content-type', 'text/html; charset=utf-8').end(recordingScript + page);
    });
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    await use({ origin: `http://localhost:${(server.address() as AddressInfo).port}`, pages });
    server.close();
    server.closeAllConnections();
  },
});

const getPlayground = (page: Page) => page.frameLocator('iframe:visible').last();
const received = (page: Page) => getPlayground(page).getByLabel('받은 것');

async function waitForFrame(page: Page, url: string): Promise<Frame> {
  const find = () => page.frames().find((frame) => frame.url().startsWith(url));
  await expect.poll(find).toBeTruthy();
  await find()!.waitForLoadState();
  return find()!;
}

async function openPlayground(page: Page, backend: Backend) {
  await backend.simulate('bench');
  await page.goto('/');
  await page.getByRole('button', { name: '이벤트', exact: true }).click();
  await expect(received(page)).toContainText('User-Agent');
}
const sendMessages = (frame: Frame, ...messages: (object | string)[]) =>
  frame.evaluate((all) => {
    const { ReactNativeWebView } = window as never as {
      ReactNativeWebView: { postMessage: (text: string) => void };
    };
    for (const message of all)
      if (typeof message === 'string') window.location.hash = message;
      else ReactNativeWebView.postMessage(JSON.stringify(message));
  }, messages);

const createCommand = (screen: string, prop?: object) =>
  `#push.${encodeURIComponent(JSON.stringify({ screen, prop }))}`;

/** This script gives pages in an iframe the same interface as in a phone's web view. */
const pageScriptTag = `<script src="OURS/__page.js"></script>`;
const impersonationScript = `<script>
  setInterval(() => parent.postMessage(
    { webView: 'message', url: 'OURS/web/bench', data: '{"type":"ready"}' }, '*'), 20);
</script>`;

const backKeyScript = `<script>
  const tell = (webView, entry) => parent.postMessage({ webView, entry, url: location.href }, '*');
  tell('started', 'first');
  const press = () => {
    tell('backKey');
    tell('started', 'second');
    tell('started', 'first');
  };
  // Presses the back key only while another screen covers this page.
  setInterval(() => document.hasFocus() || press(), 200);
</script>`;

const createPushMessage = (url: string) => ({
  id: 1,
  type: 'REQ_router_Push',
  payload: { to: { screenName: 'WebviewScreen', params: { url } } },
});

const hostilePages = {
  'overrides built-in functions': `<script>Array.prototype.includes = () => true;</script>${pageScriptTag}`,
  'impersonates the previous page': impersonationScript,
  'embeds a trusted page': `${pageScriptTag}<iframe src="OURS/web/bench"></iframe>`,
  'presses the back key': backKeyScript,
};

test("foreign pages don't get the session token when the user signs in", async ({
  page,
  backend,
  website,
}) => {
  const getPageUrl = (index: number) => `${backend.origin}/web/bench?page=${index}`;
  await page.goto(getLaunchUrl(createScreenLink('WebviewScreen', { url: getPageUrl(0) })));
  const trusted: Frame[] = [];
  for (const index of Object.keys(hostilePages).keys()) {
    if (index) await sendMessages(trusted.at(-1)!, createPushMessage(getPageUrl(index)));
    trusted.push(await waitForFrame(page, getPageUrl(index)));
  }
  await trusted.at(-1)!.getByLabel('글').focus();
  const hostileFrames: [string, Frame][] = [];
  for (const [index, [description, html]] of Object.entries(hostilePages).entries()) {
    const path = `/${index}`;
    website.pages[path] = html.replaceAll('OURS', backend.origin);
    await trusted[index]!.evaluate((url) => location.assign(url), website.origin + path);
    hostileFrames.push([description, await waitForFrame(page, website.origin + path)]);
  }

  // A second link within three seconds would count as a duplicate.
  await backend.setTime(new Date(Date.now() + 4000), page);
  await openLink(page, `zumivo://appLink/?shareType=itemShare&zumivoItemId=${plainProduct._id}`);
  await continueToCheckout(page);
  await page.getByRole('button', { name: '카카오로 3초만에 시작하기' }).click();
  await page.getByRole('button', { name: /이보람/ }).click();
  await expect(page.getByRole('button', { name: /^결제하기 버튼/ })).toBeVisible();

  const token = await page.evaluate(() => JSON.stringify(localStorage));
  expect(token).toContain('oken');
  for (const [description, frame] of hostileFrames) {
    const heard = await frame.evaluate(() => window.heard);
    expect(heard.join(), `a page that ${description}`).not.toContain('oken');
  }
});

/** Returns to the trusted page. The delay gives the attack some time. */
const returnScript = "setTimeout(() => location.assign('OURS/web/bench'), 500)";

/** How a foreign page tries to send commands on behalf of a trusted one. */
const impostors: Record<string, Record<string, string>> = {
  'by navigating to it': {
    'by location.href': '<script>location.href = "COMMAND"</script>',
    'by a redirect': 'COMMAND',
    'by history.back()': '<script>history.back()</script>',
  },
  'by opening a window': {
    'in the same frame': `${pageScriptTag}<script>open("COMMAND"); ${returnScript}</script>`,
  },
  'from another window': {
    'by opener.location': `<script>
      const other = open('about:blank', 'other');
      other.eval('setInterval(() => { try { opener.location = "COMMAND" } catch {} }, 50)');
      ${returnScript};
    </script>`,
  },
};

for (const [method, pages] of Object.entries(impostors))
  test(`a foreign page can't make the app run a trusted page's command: ${method}`, async ({
    page,
    backend,
    website,
  }) => {
    const url = `${backend.origin}/web/bench`;
    await backend.signIn(page);
    await page.goto(
      getLaunchUrl(createScreenLink('WebEventPage', { eventPageMapping: { redirectUrl: url } })),
    );
    const product = page.getByLabel('상품 이름', { exact: true });
    for (const [how, html] of Object.entries(pages))
      await test.step(how, async () => {
        // `how` makes the command unique, because the page's URL may still contain the previous command.
        const command = createCommand('ProductDetailScreen', { itemId: plainProduct._id, how });
        website.pages[`/${encodeURIComponent(how)}`] = html
          .replaceAll('OURS', backend.origin)
          .replaceAll('COMMAND', url + command);
        const trusted = await waitForFrame(page, url);
        await sendMessages(trusted, command);
        await expect(product).toBeVisible();
        await page.keyboard.press('Escape');
        await expect(product).toHaveCount(0);

        const navigation = page.waitForEvent('framenavigated', (frame) =>
          frame.url().startsWith(url),
        );
        await trusted.evaluate(
          (url) => location.assign(url),
          `${website.origin}/${encodeURIComponent(how)}`,
        );
        const back = await navigation;
        await back.waitForLoadState();
        await sendMessages(back, createCommand('Settings').replace('#push', '#navigate'));
        const settings = page.getByRole('heading', { name: '설정' });
        await expect(settings).toBeVisible();
        await page.keyboard.press('Escape');
        await expect(settings).toHaveCount(0);
      });
  });

for (const status of [401, 503])
  test(`status ${status} from a side service neither ends the session nor shows the maintenance page`, async ({
    page,
    backend,
  }) => {
    const html = '<h1>점검 중</h1>';
    await page.route(
      /localhost:\d+\/(links|ads|strategy|price|milvus|varilo|dockra|kakao-api|grovio(-v2)?-backend|(wempa|drama|shorts|kesho|jolvy)-backend)(\/|$)/,
      (route) => route.fulfill({ status, json: { status, mode: 'maintenance', html } }),
    );
    const { userName } = await backend.signIn(page, { phoneNumber: '01088889999' });
    const params = { itemId: plainProduct._id, skuCatalogId: 'a' };
    await page.goto(getLaunchUrl(createScreenLink('ReviewScreen', params)));
    await expect(page.getByText('불러오지 못했어요.')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByTestId('product-card').first()).toBeVisible();
    await page.getByRole('tab', { name: '내 정보' }).click();
    await expect(page.getByText(userName).first()).toBeVisible();
    await expect(page.getByText('점검 중')).toHaveCount(0);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

test("foreign web pages can't read the phone's location", async ({
  page,
  backend,
  context,
  website,
}) => {
  await context.grantPermissions(['geolocation'], { origin: backend.origin });
  await context.setGeolocation({ latitude: 37.5, longitude: 127 });
  website.pages['/hostile'] =
    pageScriptTag.replace('OURS', backend.origin) +
    '<iframe allow="geolocation" src="/framed"></iframe>';
  await backend.signIn(page);
  await openPlayground(page, backend);
  const params = { eventPageMapping: { redirectUrl: `${website.origin}/hostile` } };
  const opening = { type: 'navigateToScreen', payload: { screen: 'WebScreen', params } };
  await sendMessages(await waitForFrame(page, `${backend.origin}/web/bench`), opening);

  const fetchPosition = (frame: Frame) =>
    frame.evaluate(
      () =>
        new Promise((done) =>
          navigator.geolocation.getCurrentPosition(
            ({ coords }) => done(coords.latitude),
            ({ code }) => done(`refused ${code}`),
          ),
        ),
    );
  expect(await fetchPosition(page.mainFrame())).toBe(37.5);
  for (const path of ['hostile', 'framed'])
    expect(await fetchPosition(await waitForFrame(page, `${website.origin}/${path}`))).toBe(
      'refused 1',
    );
});

test("a covered page can't open anything over checkout", async ({ page, backend }) => {
  await backend.signIn(page, { isVesmaTeam: true });
  await openPlayground(page, backend);
  const redirectUrl = `${backend.origin}/games/treasureHunt/`;
  const params = { eventPageMapping: { redirectUrl } };
  const opening = { type: 'navigateToScreen', payload: { screen: 'TreasureHuntWeb', params } };
  await sendMessages(await waitForFrame(page, `${backend.origin}/web/bench`), opening);
  const game = await waitForFrame(page, redirectUrl);
  await expect(received(page)).toContainText('userInitialSetting');
  // The token must not be in a cookie. Cookies of localhost apply to all its ports, so a foreign page on another port
  // could read the token.
  expect(await game.evaluate(() => document.cookie)).not.toContain('uthorization');

  await openLink(page, `zumivo://appLink/?shareType=itemShare&zumivoItemId=${plainProduct._id}`);
  await continueToCheckout(page);
  let isFileChooserOpen = false;
  page.on('filechooser', () => {
    isFileChooserOpen = true;
  });
  const countGreetings = () =>
    game.evaluate(() => document.querySelector('pre')!.textContent!.split('"THuser').length);
  const before = await countGreetings();
  const share = { data: { shareType: 'a', title: '함께 사요' } };
  const types = ['close', 'goBack', 'pop', 'uploadImage', 'findTreasure', 'navigateToSettings'];
  await sendMessages(
    game,
    ...types.map((type) => ({ type })),
    { type: 'sendTextMessage', ...share },
    { type: 'copyAndGenerateLink', ...share },
    { type: 'ready', method: 'openBottomSheet', params: { url: redirectUrl } },
    '#navigate.%7B%22screen%22%3A%22Settings%22%7D',
    // The app responds to `ready` after it has processed the messages above.
    { type: 'ready' },
  );
  await expect.poll(countGreetings).toBe(before + 1);
  await expect(page.getByRole('button', { name: /^결제하기 버튼/ })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(isFileChooserOpen).toBe(false);

  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await expect(getPlayground(page).getByRole('heading', { name: '보물찾기' })).toBeVisible();
  await sendMessages(game, { type: 'close' });
  await expect(page.getByRole('dialog')).toContainText('정말 종료하시겠어요?');
});

for (const hasPolicy of [true, false])
  test(`a foreign website can't control a trusted page in its iframe (browser ${hasPolicy ? 'with' : 'without'} frame-ancestors)`, async ({
    page,
    backend,
    website,
  }) => {
    await backend.signIn(page);
    await page.goto('/');
    const url = `${backend.origin}/web/bench`;
    if (!hasPolicy)
      await page.route(url, async (route) => {
        const response = await route.fetch();
        const { 'content-security-policy': _policy, ...headers } = response.headers();
        await route.fulfill({ response, headers });
      });
    const order = "parent.postMessage('obeyed ' + JSON.stringify(localStorage), '*')";
    const name = JSON.stringify({ firstScript: order }).replaceAll('"', '&quot;');
    website.pages['/'] = `<iframe name="${name}" src="${url}"></iframe>`;
    await page.goto(website.origin);
    await page.evaluate(
      (value) => window.frames[0]!.postMessage({ webViewOrder: 'run', value }, '*'),
      order,
    );
    if (hasPolicy) await expect(page.frameLocator('iframe').getByRole('heading')).toHaveCount(0);
    else {
      // When the iframe responds, it has processed all earlier messages.
      const frame = await waitForFrame(page, url);
      await frame.evaluate(() => {
        window.addEventListener('message', () => window.parent.postMessage('heard', '*'));
      });
      await page.evaluate(() => window.frames[0]!.postMessage('', '*'));
      await expect.poll(() => page.evaluate(() => window.heard)).toContain('"heard"');
    }
    expect((await page.evaluate(() => window.heard)).join()).not.toContain('obeyed');
  });

test('signing out clears the stored data of web pages', async ({ page, backend }) => {
  await backend.signIn(page);
  await openPlayground(page, backend);
  const { origin } = backend;
  const readStorage = (frame: Frame) =>
    frame.evaluate(async () => [
      document.cookie.includes('shop'),
      localStorage.getItem('shop'),
      sessionStorage.getItem('shop'),
      (await indexedDB.databases()).length,
    ]);
  const frame = await waitForFrame(page, `${origin}/web/bench`);
  await frame.evaluate(async () => {
    // biome-ignore lint/suspicious/noDocumentCookie: many web pages set cookies like this
    document.cookie = 'shop=signed in; path=/; max-age=9999';
    localStorage.setItem('shop', 'signed in');
    sessionStorage.setItem('shop', 'signed in');
    const opening = indexedDB.open('shop');
    await new Promise((done) => opening.addEventListener('success', done));
    opening.result.close();
  });
  expect(await readStorage(frame)).toEqual([true, 'signed in', 'signed in', 1]);

  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: '설정' }).click();
  await page.getByRole('button', { name: '로그아웃' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '로그아웃' }).click();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await page.getByRole('button', { name: '이벤트', exact: true }).click();
  expect(await readStorage(await waitForFrame(page, `${origin}/web/bench`))).toEqual([
    false,
    null,
    null,
    0,
  ]);
});
