/*
 * Serves the pages of the mini services and games, and the API calls that go with them. A page is
 * assembled from its entry in `miniServices` or `miniGames`, an optional activity, test controls
 * and a script that talks to the app. The app sends the user's token in a message, and the page
 * then uses it to claim and count rewards. Payments go through `payReward`, and the count works
 * because reward names begin with the service's prefix.
 */
import { entryPointOf } from '../../src/navigation/entryPoint';
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database } from '../database/createDatabase';
import { payReward, toSuccessFlagResponse } from '../farm/rewards';
import { drawPicture, paletteOf } from '../pictures/drawPicture';
import { type ApiRequest, type Feature, HttpError, requireUser } from '../server/Feature';
import { createHtmlResponse, escapeHtml } from './createHtmlResponse';
import { activityRewardNames, miniServiceActivityRenderers } from './miniServiceActivities';
import { miniGames, miniServices } from './miniServices';
import { renderFoldedTestControls, toPageCommand } from './pageControls';

/**
 * Takes the token from `payload`, or from `data` if the message has no payload, and keeps the
 * first one it gets. `showRewards` does nothing while the token is missing, the page is hidden or
 * the rewards line is empty, as it is for a service without a mission. The ready messages come
 * last so that the listener is in place before the app answers.
 */
const serviceMessageScript = (leaveMessage: unknown, missionPrefix: string) => `<script>
  const leave = () => say(${toScriptLiteral(leaveMessage)});
  let token;
  const showRewards = async () => {
    if (!token || document.hidden || !rewards.textContent) return;
    const answer = await fetch('/services/rewards?of=${missionPrefix}', { headers: { 'x-access-token': token } });
    rewards.textContent = '받은 보상 ' + (await answer.json()).data.length + '개';
  };
  document.addEventListener('message', ({ data }) => {
    const { type = '', data: user, payload = user, steps } = JSON.parse(data);
    if (type.startsWith('backPress')) leave();
    if (steps !== undefined) walked.textContent = '오늘 ' + steps.toLocaleString() + '걸음';
    if (!payload?.token || token) return;
    token = payload.token;
    showRewards();
  });
  // Polls, because the app doesn't notify most pages when the user returns.
  setInterval(showRewards, 3000);
  say({ type: 'ready' });
  say({ type: 'nubeloReady' });
</script>`;

const earningGuideHtml = `<h2>보상은 이렇게 받아요</h2>
<ol style="padding-left: 20px; line-height: 2">
  <li>위의 버튼을 눌러 상품을 구경해요.</li><li>시간이 다 되면 보상이 쌓여요.</li><li>돌아오면 받은 보상을 볼 수 있어요.</li>
</ol>`;
const noNewsHtml = `<p class="soft" style="margin: 48px 0; text-align: center">새 소식을 준비하고 있어요.<br>곧 다시 만나요!</p>`;

/** Stands in for the web pages of the mini services. */
export function miniServicePageFeature(database: Database): Feature {
  const { clock, products, rewards, featureFlags } = database;
  // Returns a request handler. Mini services pass their fixed `folder`, so every path below it
  // shows the same page, while games are looked up by the `name` in the path.
  const renderServicePage =
    (servicesByName: typeof miniServices, folder?: string) =>
    ({ params, headers, origin }: ApiRequest) => {
      const key = folder ?? params.name!;
      // Checks own keys only, so a path such as `constructor` gives a 404 instead of an inherited
      // property.
      const service = Object.hasOwn(servicesByName, key) && servicesByName[key];
      if (!service) throw new HttpError(404);
      const {
        name,
        text,
        picture,
        color,
        leaveMessage,
        missionMessage,
        missionPrefix = '',
        exampleMessages,
        requiresPurchase,
        isBelowAppButton,
      } = service;
      const bannerStyle = `background: ${color}${isBelowAppButton ? '; padding-top: 72px' : ''}`;
      const pictures = `${origin}/pictures/shop`;
      // The order matters: picture addresses are filled in while the message is JSON text, and the
      // result is then escaped for the `data-say` attribute. `SHOP_PICTURES/groceries.png` becomes
      // `/pictures/shop/groceries.png` under the request's origin. Without a mission, `null` keeps
      // `replaceAll` working on a string, and the button is left out.
      const missionMessageHtml = escapeHtml(
        JSON.stringify(missionMessage ?? null).replaceAll('SHOP_PICTURES', pictures),
      );
      // Needs at least one product that isn't sold out.
      const availableProduct = products.all.find(({ soldOut }) => !soldOut)!;
      const item = { itemId: availableProduct._id };
      const product = { screen: 'ProductDetailScreen', payload: item, prop: item };
      // Message objects turn into `[object Object]` here, so only text commands can match. A
      // service that has one also gets a command to open a real product, which must be added here
      // because its id comes from the database.
      const opensScreens = exampleMessages.some((message) =>
        String(message).startsWith('#navigate.'),
      );
      // Below the mission button comes one of three things: nothing more if the service has an
      // activity, the earning guide if it only has a mission, or the notice about news if it has
      // neither.
      return createHtmlResponse(
        name,
        `<div class="banner" style="display: flex; align-items: center; justify-content: space-between; ${bannerStyle}"><div><h1>${name}</h1>${text}</div><svg viewBox="0 0 100 100" width="92">${drawPicture(picture, paletteOf(color))}</svg></div>
<p id="walked"></p>
<p id="rewards">${missionMessage ? '받은 보상' : ''}</p>
${miniServiceActivityRenderers[key]?.(origin, clock.now()) ?? ''}
${missionMessage ? `<p><button class="main" data-say="${missionMessageHtml}">상품 ${requiresPurchase ? '사고' : '구경하고'} 보상 받기</button></p>` : ''}
${miniServiceActivityRenderers[key] ? '' : missionMessage ? earningGuideHtml : noNewsHtml}
<p><button onclick="leave()">나가기</button></p>
${renderFoldedTestControls(Boolean(featureFlags.eventButton), headers, {
  [name]: [...exampleMessages, ...(opensScreens ? [toPageCommand('#navigate.', product)] : [])],
})}
${serviceMessageScript(leaveMessage, missionPrefix)}`,
      );
    };

  // Shared by the browsing routes below, whose bodies name the entry point in
  // `payload.enteringComponent` or in `value`. The service `Kesho` is paid as `Kesho_Browsing`,
  // which `/services/rewards` finds by the prefix `Kesho_`. An entry point without a service ends
  // in a 400 before the login is checked.
  const payBrowsingReward = (request: ApiRequest) => {
    const { service } = entryPointOf(request.body.payload?.enteringComponent ?? request.body.value);
    if (!service) throw new HttpError(400);
    return toSuccessFlagResponse(
      payReward(database, requireUser(request), `${service}_Browsing`, {}),
    );
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.keys(miniServices).flatMap((folder) =>
          ['', '/*'].map((rest) => [
            `GET /${folder}${rest}`,
            renderServicePage(miniServices, folder),
          ]),
        ),
      ),
      'GET /games/:name/': renderServicePage(miniGames),

      'GET /services/rewards': (request) => ({
        status: 200,
        data: rewards
          .forUser(requireUser(request))
          // Includes rewards for purchases, even if their names don't begin with the service's name.
          .filter(
            ({ name, orderId }) =>
              name.startsWith(`${request.query.of}_`) ||
              (orderId && entryPointOf(name).service === request.query.of),
          )
          .map(({ name }) => name),
      }),
      'PUT /services/pastimes/:name': (request) => {
        const { name = '' } = request.params;
        // Makes the cast on the next line hold, since only keys of `activityRewardNames` get past
        // it.
        if (!Object.hasOwn(activityRewardNames, name)) throw new HttpError(404);
        const rewardName = activityRewardNames[name as keyof typeof activityRewardNames];
        // The page's `earn` reads this status: 200 leads to the text for a new reward, and 202 to
        // the one for a reward already received today.
        return { status: payReward(database, requireUser(request), rewardName, {}) };
      },
      'POST /backend/pemzi/data': payBrowsingReward,
      'PUT /kesho-backend/user/reward/browsing': payBrowsingReward,
      'PUT /jolvy-backend/common/reward/browsing': payBrowsingReward,
      'PUT /backend/treasureHunt/browsing/reward': payBrowsingReward,
      'PUT /drama-backend/mission/browsing': payBrowsingReward,

      'GET /backend/nubelo/user-data': () => ({ data: { isTutorialTarget: false } }),
      'POST /backend/nubelo/set-specific-user-info': (request) => {
        const user = requireUser(request);
        // Keeps the part after the last dot, so `a.b.c` sets `c`. A key without a dot is used
        // whole.
        const setting = String(request.body.key).split('.').at(-1)!;
        // Copies the existing settings first, so changing one leaves the others as they were.
        user.pushNotificationSetting = {
          ...user.pushNotificationSetting,
          [setting]: Boolean(request.body.value),
        };
        return {};
      },
      'POST /backend/treasureHunt/challenge/upload/imageUpload': (request) => {
        // Called only for its login check. The upload is then answered with the file's name, and
        // its content isn't kept.
        requireUser(request);
        if (!(request.body.image instanceof File)) throw new HttpError(400);
        return { status: 200, data: { name: request.body.image.name } };
      },
    },
  };
}
