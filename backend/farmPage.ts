import type { Books } from './books/createBooks';
import { growthOf, isRipe, keyOf, sendCrop } from './farm';
import { rewardsOf } from './farmQuests';
import { hostedPage, inScript } from './hostedPage';
import { command, pageControls, type Saying, soon } from './pageControls';
import { type Call, type Feature, Refusal, userOf } from './server/Backend';

/** Grams of water, and percents of growth. */
const perWatering = 10;

const pictures = 'SHOP_PICTURES';

/** What the game sends its players to, by the words on its buttons. */
const quests: Record<string, Saying> = {
  '타임특가 구경하기': command('#questTimeDeal.', { screen: 'GrovioQuestLinkTimeDeal' }),
  '추천 상품 구경하기': command('#navigate.', {
    screen: 'GrovioQuestLinkRecommendItem',
    prop: { grovioRewardType: 'recommend' },
  }),
  '비료 받는 브랜드딜': command('#questRecommend.', { screen: 'GrovioQuestLinkRecommendItem' }),
  '더 싼 상품 찾기': command('#grovioWinnerDealScreen.', {
    title: '더 싼 상품 찾기',
    image: `${pictures}/farmTimeDeal.png`,
    ratio: 0.25,
    enteringComponent: 'Grovio_grovioWinnerDealScreenBrowsingQuest',
  }),
  '브랜드 특가 배너': command('#GrovioBrandDealBannerListScreen.', {
    enteringComponent: 'Grovio_brandAd',
    timer: 0.5,
    missionText: '초간 구경하면 물 30g을 받아요',
  }),
  '모든 브랜드딜': command('#AllBrandDealScreen.', {
    enteringComponent: 'Grovio_allBrandDealPurchase',
    source: `${pictures}/farmTimeDeal.png`,
    isTimerOn: true,
  }),
  '구매하고 물 받기': command('#commonPurchaseReward.', {
    text: '구매하고 물 받기',
    source: `${pictures}/farmTimeDeal.png`,
    enteringComponent: 'Grovio_personalizedShop',
    isTimerOn: true,
    timeStamp: soon,
    questAmount: 10,
  }),
  '비밀복권 상점': '#secretScratchReward',
  '새친구 상점': '#newbiePurchaseRewardWater',
  '광고 구경하기': command('#browsingCPCV.', {
    params: { url: 'OURS/smart-store/farm/products/1' },
  }),
};

/** What came of a friend's invitation, by the word with which the application opens the page. */
const refusals = {
  gganbuInviteFull: '농장 친구가 꽉 찼어요. ',
  gganbuInvitorFull: '초대한 친구의 농장 친구가 꽉 찼어요. ',
  gganbuSelfInvite: '내가 보낸 초대예요. ',
  gganbuAlreadyInvited: '이미 농장 친구예요. ',
  gganbuAlreadyInvite: '이미 농장 친구예요. ',
  gganbuNoInvitorData: '초대한 친구를 찾지 못했어요. ',
  gganbuEtc: '초대를 받지 못했어요. 링크를 다시 눌러 주세요. ',
};

const rest: Record<string, Saying[]> = {
  메시지: [
    { type: 'ready' },
    ...['checkButtonState', 'requestCPMExposedItems', 'choosePhoto', 'migrationV2'].map((type) => ({
      type,
      data: {},
    })),
    ...['checkAppNotification', 'openSettings'].map((eventType) => ({ type: '', eventType })),
    { type: 'showRewardedAd', data: { adType: 'rewarded', placement: 'FARM' } },
    { type: 'kakaoShare', data: { shareType: 'GrovioKakaoInvite', templateId: 1 } },
    { type: 'externalBrowser', data: { url: '/web/bench' } },
  ],
  명령: [
    '#grovioInviteQuest',
    '#grovioGganbuInvite',
    '#grovioPuppyInvite',
    '#grovioChangePlantInvite',
    '#grovioIsLeftGganbu',
    '#grovioQRBonus',
    '#grovioAcceptContacts',
    '#redirect-couponBox',
    command('#openBottomShareSheet.', { code: 'farm' }),
    command('#grovioLastMinuteInvite.', { referralCode: 'ZU1' }),
    command('#grovioSendMessage.', { phoneNumber: '01000000000' }),
    command('#grovioDealScreen.', { title: '브랜드딜', dealType: 'newBrandDeal', ratio: 0 }),
    command('#navigate.', {
      screen: 'PriceSortDealScreen',
      prop: { enteringComponent: 'Grovio_x' },
    }),
    '#closeGame',
  ],
};

const game = (
  call: Call,
) => `<div class="banner" style="background: #4F7A3A"><h1>그로비오</h1>키우면 집으로 보내드려요</div>
<svg viewBox="0 0 120 120" width="140" style="display: block; margin: 12px auto 0">
  <g id="crop" style="transform-origin: 60px 88px; transition: transform 0.4s">
    <path d="M60 88V40" stroke="#4F7A3A" stroke-width="5" />
    <path d="M60 62Q34 62 32 38Q58 38 60 62M60 52Q86 52 88 28Q62 28 60 52" fill="#7DB85C" />
    <circle id="fruit" style="display: none" cx="60" cy="30" r="16" fill="#FF4040" />
  </g>
  <path d="M36 86H84L78 116H42Z" fill="#C98B5A" />
</svg>
<p class="soft" id="company" style="text-align: center"></p>
<p style="text-align: center"><b id="growth">0%</b> · 물 <b id="water">0</b>g · 비료 <b id="fertilizer">0</b>개</p>
<p><button class="main" id="care">물 주기</button></p>
<h2>물과 비료 모으기</h2>
<div class="tiles" style="gap: 8px">${Object.entries(quests)
  .map(([text, saying]) => {
    const said = JSON.stringify(saying).replaceAll(pictures, `${call.origin}/pictures/shop`);
    return `<button data-say='${said}'>${text}</button>`;
  })
  .join('')}</div>
<p style="margin-top: 24px"><button onclick="leave()">나가기</button></p>
<details><summary>페이지 시험대</summary>${pageControls(call.headers, rest)}</details>
<script>
  const from = new URLSearchParams(location.search);
  const token = from.get('token') ?? ${inScript(call.headers.authorization)};
  const leave = () => say({ type: 'goBack' });
  const refusals = ${inScript(refusals)};
  let game = {};
  const send = (method, path, body) => fetch('/grovio-backend/games/local/' + path, {
    method, headers: { 'x-access-token': token, 'content-type': 'application/json' }, body: JSON.stringify(body)
  });
  const ask = async (method, path) => {
    const answer = await send(method, path);
    if (!answer.ok) return;
    game = (await answer.json()).data;
    const isGrown = game.growth >= 100;
    crop.style.transform = 'scale(' + (0.5 + game.growth / 200) + ')';
    fruit.style.display = isGrown ? '' : 'none';
    growth.textContent = game.growth + '%';
    water.textContent = game.water;
    fertilizer.textContent = game.fertilizer;
    company.textContent = (refusals[from.get('enteringType')] ?? '') + game.company;
    care.textContent = isGrown ? '수확하기' : '물 주기';
  };
  care.onclick = () => {
    if (game.growth >= 100) location.hash = '#openGrovioapple&key=' + game.key;
    else ask('PUT', 'watering');
  };
  document.addEventListener('message', ({ data }) => {
    if (data.includes('backPress')) leave();
  });
  setInterval(() => document.hidden || ask('GET', 'state'), 3000);
  ask('GET', 'state');
  const zumivoInvitorId = from.get('zumivoInvitorId');
  if (zumivoInvitorId) send('PUT', 'visit', { zumivoInvitorId });
  say({ type: 'ready' });
</script>`;

/** The page of the farming game. The real one lies elsewhere: in this one a crop needs ten waterings. */
export function farmPage(books: Books): Feature {
  const stateOf = (call: Call) => {
    const user = userOf(call);
    const { water, fertilizer } = rewardsOf(user);
    const names = books.farmInvitations.friendsOf(user).map(({ userName }) => userName);
    const company = [
      names.length && `농장 친구 ${names.join(', ')}`,
      books.farmInvitations.by(user, 'puppy').length && '바둑이가 함께 살아요',
    ];
    return {
      status: 200,
      data: {
        water,
        fertilizer,
        growth: growthOf(user),
        key: keyOf(user),
        company: company.filter(Boolean).join(' · '),
      },
    };
  };
  const page = (call: Call) => hostedPage('그로비오', game(call));
  return {
    rest: {
      'GET /grovio': page,
      'GET /grovio/*': page,
      'GET /grovio-v2': page,
      'GET /grovio-v2/*': page,
      'GET /grovio-backend/games/local/state': stateOf,
      'PUT /grovio-backend/games/local/watering': (call) => {
        const user = userOf(call);
        const rewards = rewardsOf(user);
        if (rewards.water < perWatering) throw new Refusal(409);
        rewards.water -= perWatering;
        user.growth = Math.min(100, growthOf(user) + perWatering);
        const now = books.clock.now();
        user.farm ??= { _id: `farm ${user._id}`, itemType: 'apple', createdAt: now };
        if (isRipe(user)) Object.assign(user.farm as object, { finishedcompletedAt: now });
        return stateOf(call);
      },
      'PUT /grovio-backend/games/grovio-shipping': (call) => {
        sendCrop(userOf(call));
        return { status: 200 };
      },
      /** The product that stands for a grown crop. */
      'GET /backend/items/grovio-item-id': (call) => ({
        status: 200,
        data: isRipe(userOf(call))
          ? books.products.all.find(({ isGrovioItem, soldOut }) => isGrovioItem && !soldOut)?._id
          : undefined,
      }),
      'PUT /backend/users/grovio-push-notification': () => ({ status: 200 }),
      'POST /grovio-backend/games/payback/proof-shot': () => ({ status: 200, data: {} }),
      'POST /grovio-backend/games/phone-book-gganbu/contacts': () => ({ status: 200 }),
    },
  };
}
