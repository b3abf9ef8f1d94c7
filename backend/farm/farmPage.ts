/*
 * Renders the farming game as one HTML page with an inline script. The script holds no rules of
 * its own: a tap calls a local route of the farm feature, the returned state replaces `game`, and
 * `show` redraws the page from it. The same state is fetched every three seconds while the page is
 * visible, which brings in supplies earned elsewhere. Both versions of the page share this
 * template and differ in the messages object that they pass to it.
 */
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database } from '../database/createDatabase';
import { createHtmlResponse, escapeHtml } from '../pages/createHtmlResponse';
import { renderFoldedTestControls } from '../pages/pageControls';
import { drawPicture, paletteOf } from '../pictures/drawPicture';
import type { ApiRequest, Feature } from '../server/Feature';
import { crops, growthPerCare } from './farm';
import {
  type FarmPageMessages,
  farmPageV1Messages,
  farmPageV2Messages,
  picturesUrlPlaceholder,
} from './farmPageMessages';

/** Messages for failed invitations. The keys are values of `enteringType` in the page's URL. */
const refusals = {
  gganbuInviteFull: '농장 친구가 꽉 찼어요. ',
  gganbuInvitorFull: '초대한 친구의 농장 친구가 꽉 찼어요. ',
  gganbuSelfInvite: '내가 보낸 초대예요. ',
  gganbuAlreadyInvited: '이미 농장 친구예요. ',
  gganbuAlreadyInvite: '이미 농장 친구예요. ',
  gganbuNoInvitorData: '초대한 친구를 찾지 못했어요. ',
  gganbuEtc: '초대를 받지 못했어요. 링크를 다시 눌러 주세요. ',
};

/**
 * Shared by the drawings in the field and on the planting buttons. The constants below draw with
 * it while the module loads, so it has to be defined before them.
 */
const palette = paletteOf('#4F9A34');
/**
 * Places a drawing by its top left corner, for drawings on a canvas of 100 by 100. A `size` of 60
 * scales by 0.6, so the seedling at x = 165 reaches to 225 and its middle is at 195, half the
 * field's width of 390. The other stages and the baskets are centered there as well, so a change
 * of size needs a new x.
 */
const placeDrawing = (name: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})">${drawPicture(name, palette)}</g>`;

/** Pictures of the growing crop. Each number is the growth in percent at which its picture appears. */
const stages = [
  [0, placeDrawing('seedling', 165, 142, 60)],
  [30, placeDrawing('herb', 148, 106, 96)],
  [70, placeDrawing('potted-plant', 132, 80, 126)],
] as const;

/**
 * Contains the pictures of all stages and crops, hidden, so the string is built once and `show`
 * reveals at most one of them. It takes the last stage whose number isn't above the growth: at
 * 50%, the stages 0 and 30 qualify and 30 is shown. The stages must therefore stay in ascending
 * order. At 100%, the basket of the crop replaces them.
 */
const field = `<svg viewBox="0 0 390 250" style="display: block; width: calc(100% + 32px); margin: -20px -16px 16px">
  <path fill="#CDEBFB" d="M0 0h390v250H0z" />
  <g fill="#fff"><circle cx="70" cy="58" r="17" /><circle cx="88" cy="64" r="13" /><circle cx="54" cy="64" r="11" /></g>
  ${placeDrawing('sun-with-face', 302, 26, 58)}
  <path fill="#C4E59B" d="M0 150Q100 100 210 136T390 118V250H0z" />
  ${placeDrawing('house-with-garden', 34, 74, 76)}${placeDrawing('deciduous-tree', 300, 84, 66)}
  <path fill="#A9D67A" d="M0 186Q130 158 250 176T390 168V250H0z" />
  <path fill="#8A5A3B" d="M88 216q6-24 36-24h142q30 0 36 24z" />
  ${stages.map(([from, picture]) => `<g data-from="${from}" hidden>${picture}</g>`).join('')}
  ${Object.keys(crops)
    .map(
      (crop) => `<g data-crop="${crop}" hidden>${placeDrawing(`basket:${crop}`, 130, 82, 130)}</g>`,
    )
    .join('')}
</svg>`;

/**
 * The rule for `[hidden]` needs `!important`, since a `display` set by another rule would
 * otherwise win over the browser's default and keep hidden elements visible. `pointer-events:
 * none` makes a tap on the reward's text hit the quest button itself, which carries the `data-`
 * attributes.
 */
const style = `<style>
  [hidden] { display: none !important }
  h1 { text-align: center } .choice { display: grid; grid-template-columns: 1fr 1fr; gap: 10px }
  .choice button { display: flex; align-items: center; gap: 10px; min-height: 72px; font-weight: 700 }
  progress { display: block; width: 100%; height: 14px; accent-color: #3f8428 }
  .care { display: flex; gap: 8px; margin: 12px 0 } .care button { flex: 1; min-height: 56px; border: 0; font-weight: 700; color: #fff }
  .quest { display: flex; width: 100%; min-height: 52px; align-items: center; justify-content: space-between; margin-bottom: 8px; text-align: left }
  .quest b { color: #2f7d32; pointer-events: none } .quest:disabled { background: #f6f6fa; color: #6b6c6f } .quest:disabled b { color: inherit }
</style>`;

/**
 * Values enter the script as literals through `toScriptLiteral`. A quest's message goes into an
 * attribute instead, so it is serialized, given the address of the pictures and escaped last. The
 * script reaches most elements by id as global variables, but needs `getElementById` for `name`,
 * because `window.name` already exists as a string. A failed request yields no `data`: `ask` then
 * returns false and keeps the old state, and `care` shows its text about missing supplies. A token
 * in the page's URL takes precedence over the authorization header.
 */
const renderGame = (
  request: ApiRequest,
  messages: FarmPageMessages,
  hasControls: boolean,
) => `${style}${field}
<p id="company" class="soft" style="text-align: center"></p>
<section id="choosing" hidden>
  <h1>무엇을 키워 볼까요?</h1>
  <p class="soft" style="text-align: center">다 키우면 집으로 보내드려요</p>
  <div class="choice">${Object.entries(crops)
    .map(
      ([crop, name]) =>
        `<button data-plant="${crop}"><svg viewBox="0 0 100 100" width="44">${drawPicture(crop, palette)}</svg>${name}</button>`,
    )
    .join('')}</div>
</section>
<section id="growing" hidden>
  <h1><span id="name"></span> <span id="growth"></span></h1>
  <progress id="progress" aria-labelledby="name" max="100"></progress>
  <div class="care">
    <button id="water" style="background: #1f6fb5">물 주기</button>
    <button id="fertilizer" style="background: #7a4b2a">비료 주기</button>
    <button id="harvest" style="background: #2f7d32">수확하기</button>
  </div>
  <p id="stock" style="text-align: center"></p>
  <p id="notice" role="status" class="soft" style="text-align: center"></p>
  <h2>물과 비료 모으기</h2>
  ${messages.quests
    .map(({ text, reward, message, name }) => {
      const serializedMessage = JSON.stringify(message).replaceAll(
        picturesUrlPlaceholder,
        `${request.origin}/pictures/shop`,
      );
      return `<button class="quest" data-say="${escapeHtml(serializedMessage)}" data-quest="${name ?? ''}">${text}<b>${reward}</b></button>`;
    })
    .join('')}
</section>
<p style="margin-top: 24px"><button onclick="leave()">나가기</button></p>
${messages === farmPageV1Messages ? '<p><button onclick="moveHouse()">새 농장으로 이사하기</button></p>' : ''}
${renderFoldedTestControls(hasControls, request.headers, messages.otherMessages)}
<script>
  const from = new URLSearchParams(location.search);
  const token = from.get('token') ?? ${toScriptLiteral(request.headers.authorization)};
  const crops = ${toScriptLiteral(crops)};
  const refusals = ${toScriptLiteral(refusals)};
  const leave = () => say(${toScriptLiteral(messages.leaveMessage)});
  const all = (selector) => [...document.querySelectorAll(selector)];
  let game = {};
  const show = () => {
    company.textContent = (refusals[from.get('enteringType')] ?? '') + game.company;
    const { crop, finished } = game;
    const isGrown = game.growth >= 100;
    choosing.hidden = Boolean(crop);
    growing.hidden = !crop;
    const stage = all('[data-from]').filter((each) => crop && !isGrown && each.dataset.from <= game.growth).at(-1);
    for (const each of all('[data-from]')) each.toggleAttribute('hidden', each !== stage);
    for (const each of all('[data-crop]')) each.toggleAttribute('hidden', !isGrown || each.dataset.crop !== crop);
    document.getElementById('name').textContent = crops[crop];
    growth.textContent = game.growth + '%';
    progress.value = game.growth;
    water.hidden = fertilizer.hidden = isGrown;
    harvest.hidden = !isGrown;
    stock.textContent = '물 ' + game.water.toLocaleString() + 'g · 비료 ' + game.fertilizer + '개';
    for (const quest of all('[data-quest]')) {
      quest.disabled = finished.includes(quest.dataset.quest);
      if (quest.disabled) quest.lastChild.textContent = '오늘은 받았어요';
    }
  };
  const request = async (method, path, body) => {
    const headers = { 'x-access-token': token, 'content-type': 'application/json' };
    const answer = await fetch(path, { method, headers, body: JSON.stringify(body) });
    return answer.ok ? answer.json() : {};
  };
  const ask = async (method, path, body) => {
    const { data } = await request(method, '/grovio-backend/games/local/' + path, body);
    if (!data) return false;
    game = data;
    show();
    return true;
  };
  const look = () => ask('GET', 'state');
  const care = (means, lack) => async () => {
    const isGiven = await ask('PUT', means);
    notice.textContent = !isGiven ? lack : game.growth >= 100 ? '다 자랐어요! 이제 수확해요.' : '쑥쑥 ${growthPerCare}% 자랐어요.';
  };
  water.onclick = care('water', '물이 모자라요. 아래에서 모아 주세요.');
  fertilizer.onclick = care('fertilizer', '비료가 없어요. 아래에서 모아 주세요.');
  harvest.onclick = async () => {
    ${messages.harvestScript}
  };
  const moveHouse = async () => {
    if (await ask('PUT', 'moving')) say({ type: 'migrationV2', data: {} });
  };
  for (const button of all('[data-plant]')) button.onclick = () => ask('PUT', 'planting?crop=' + button.dataset.plant);
  document.addEventListener('message', ({ data }) => {
    if (data.includes('backPress')) leave();
    ${messages.messageScript ?? ''}
  });
  setInterval(() => document.hidden || look(), 3000);
  look();
  const zumivoInvitorId = from.get('zumivoInvitorId');
  if (zumivoInvitorId) request('PUT', '/grovio-backend/games/local/visit', { zumivoInvitorId });
  for (const greeting of ${toScriptLiteral(messages.initialMessages)}) say(greeting);
</script>`;

/** Stands in for the web page of the farming game. */
export function farmPageFeature({ featureFlags }: Database): Feature {
  // Binds one version's messages to a handler. The flag is read on each request, so a change to it
  // shows the next time the page is loaded. `renderGame` compares the messages object by identity
  // to decide whether to offer the move to the new farm, so the handler must pass on the imported
  // object and not a copy.
  const createHandler = (messages: FarmPageMessages) => (request: ApiRequest) =>
    createHtmlResponse(
      '그로비오',
      renderGame(request, messages, Boolean(featureFlags.eventButton)),
    );
  // Each version answers at its base address and at any path below it. The page still works there
  // because its script requests the game's routes with paths that start at the root. The last
  // three routes accept what the app sends and store nothing.
  return {
    rest: {
      'GET /grovio': createHandler(farmPageV1Messages),
      'GET /grovio/*': createHandler(farmPageV1Messages),
      'GET /grovio-v2': createHandler(farmPageV2Messages),
      'GET /grovio-v2/*': createHandler(farmPageV2Messages),
      'PUT /backend/users/grovio-push-notification': () => ({}),
      'POST /grovio-backend/games/payback/proof-shot': () => ({ status: 200, data: {} }),
      'POST /grovio-backend/games/phone-book-gganbu/contacts': () => ({ status: 200 }),
    },
  };
}
