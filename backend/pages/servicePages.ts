import { entryOf } from '../../src/navigation/entry';
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database } from '../books/createDatabase';
import { payReward, successOf } from '../farm/rewards';
import { drawPicture, paletteOf } from '../pictures/drawPicture';
import { type Call, type Feature, HttpError, requireUser } from '../server/Backend';
import { escapeHtml, htmlPage } from './htmlPage';
import { foldedControls, toPageCommand } from './pageControls';
import { activityRewardNames, serviceActivities } from './serviceActivities';
import { games, services } from './services';

/** What every service does: it greets its visitor, shows what it gave, and lets nobody go without a word. */
const serviceMessageScript = (leaving: unknown, missions: string) => `<script>
  const leave = () => say(${toScriptLiteral(leaving)});
  let token;
  const showRewards = async () => {
    if (!token || document.hidden || !rewards.textContent) return;
    const answer = await fetch('/services/rewards?of=${missions}', { headers: { 'x-access-token': token } });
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
  // The page is not told when the application shows it again.
  setInterval(showRewards, 3000);
  say({ type: 'ready' });
  say({ type: 'nubeloReady' });
</script>`;

/** For services that have no pastime of their own here. */
const howToEarn = `<h2>보상은 이렇게 받아요</h2>
<ol style="padding-left: 20px; line-height: 2">
  <li>위의 버튼을 눌러 상품을 구경해요.</li><li>시간이 다 되면 보상이 쌓여요.</li><li>돌아오면 받은 보상을 볼 수 있어요.</li>
</ol>`;
const nothingNew = `<p class="soft" style="margin: 48px 0; text-align: center">새 소식을 준비하고 있어요.<br>곧 다시 만나요!</p>`;

/** The pages of the services. The real ones lie elsewhere: these can say and show all that passes between them and the application. */
export function servicePages(books: Database): Feature {
  const { clock, products, rewards, switches } = books;
  const pageOf =
    (table: typeof services, folder?: string) =>
    ({ params, headers, origin }: Call) => {
      const key = folder ?? params.name!;
      const service = Object.hasOwn(table, key) && table[key];
      if (!service) throw new HttpError(404);
      const {
        name,
        text,
        picture,
        colour,
        leaving,
        mission,
        missions = '',
        sayings,
        isForBuyers,
        isUnderButton,
      } = service;
      const look = `background: ${colour}${isUnderButton ? '; padding-top: 72px' : ''}`;
      const pictures = `${origin}/pictures/shop`;
      const earning = escapeHtml(
        JSON.stringify(mission ?? null).replaceAll('SHOP_PICTURES', pictures),
      );
      const onSale = products.all.find(({ soldOut }) => !soldOut)!;
      const item = { itemId: onSale._id };
      const product = { screen: 'ProductDetailScreen', payload: item, prop: item };
      const opensScreens = sayings.some((saying) => String(saying).startsWith('#navigate.'));
      return htmlPage(
        name,
        `<div class="banner" style="display: flex; align-items: center; justify-content: space-between; ${look}"><div><h1>${name}</h1>${text}</div><svg viewBox="0 0 100 100" width="92">${drawPicture(picture, paletteOf(colour))}</svg></div>
<p id="walked"></p>
<p id="rewards">${mission ? '받은 보상' : ''}</p>
${serviceActivities[key]?.(origin, clock.now()) ?? ''}
${mission ? `<p><button class="main" data-say="${earning}">상품 ${isForBuyers ? '사고' : '구경하고'} 보상 받기</button></p>` : ''}
${serviceActivities[key] ? '' : mission ? howToEarn : nothingNew}
<p><button onclick="leave()">나가기</button></p>
${foldedControls(Boolean(switches.eventButton), headers, {
  [name]: [...sayings, ...(opensScreens ? [toPageCommand('#navigate.', product)] : [])],
})}
${serviceMessageScript(leaving, missions)}`,
      );
    };

  /** Looking at products pays once a day at each service, however often and under what name it is reported. */
  const reward = (call: Call) => {
    const { service } = entryOf(call.body.payload?.enteringComponent ?? call.body.value);
    if (!service) throw new HttpError(400);
    return successOf(payReward(books, requireUser(call), `${service}_Browsing`, {}));
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.keys(services).flatMap((folder) =>
          ['', '/*'].map((rest) => [`GET /${folder}${rest}`, pageOf(services, folder)]),
        ),
      ),
      'GET /games/:name/': pageOf(games),

      'GET /services/rewards': (call) => ({
        status: 200,
        data: rewards
          .of(requireUser(call))
          // A purchase is named by the label of its list.
          .filter(
            ({ name, orderId }) =>
              name.startsWith(`${call.query.of}_`) ||
              (orderId && entryOf(name).service === call.query.of),
          )
          .map(({ name }) => name),
      }),
      'PUT /services/pastimes/:name': (call) => {
        const { name = '' } = call.params;
        if (!Object.hasOwn(activityRewardNames, name)) throw new HttpError(404);
        const booked = activityRewardNames[name as keyof typeof activityRewardNames];
        return { status: payReward(books, requireUser(call), booked, {}) };
      },
      'POST /backend/pemzi/data': reward,
      'PUT /kesho-backend/user/reward/browsing': reward,
      'PUT /jolvy-backend/common/reward/browsing': reward,
      'PUT /backend/treasureHunt/browsing/reward': reward,
      'PUT /drama-backend/mission/browsing': reward,

      'GET /backend/nubelo/user-data': () => ({ data: { isTutorialTarget: false } }),
      'POST /backend/nubelo/set-specific-user-info': (call) => {
        const user = requireUser(call);
        const setting = String(call.body.key).split('.').at(-1)!;
        user.pushNotificationSetting = {
          ...user.pushNotificationSetting,
          [setting]: Boolean(call.body.value),
        };
        return {};
      },
      /** Takes a picture of any day. */
      'POST /backend/treasureHunt/challenge/upload/imageUpload': (call) => {
        requireUser(call);
        if (!(call.body.image instanceof File)) throw new HttpError(400);
        return { status: 200, data: { name: call.body.image.name } };
      },
    },
  };
}
