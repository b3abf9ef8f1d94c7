/*
 * Renders the part of a mini service's page that users can play with: short films shown scene by
 * scene, or a daily fortune. Each renderer returns HTML with its own script, which
 * `miniServicePages` places in the page before the script that receives the user's token. When a
 * film ends or a fortune is drawn, `earn` asks the backend for the reward, and the answer's status
 * decides the text that the user sees. The drama films play in the same way but pay nothing.
 */
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import { drawPicture, paletteOf } from '../pictures/drawPicture';
import { dramas, type Film, videos } from '../seeds/films';
import { koreanDateOf } from '../seeds/koreanDays';
import { shuffled } from '../seeds/seededRandom';
import { escapeHtml } from './createHtmlResponse';

/**
 * Keys are the last part of `/services/pastimes/:name`. The part of a value before the underscore
 * must equal the service's `missionPrefix`, or the page won't count the reward.
 */
export const activityRewardNames = { video: 'Shorts_video', fortune: 'Lokri_fortune' };

const palette = paletteOf('#E8A33D');
const renderIllustration = (name: string, width: number | string) =>
  `<svg viewBox="0 0 100 100" width="${width}" aria-hidden="true">${drawPicture(name, palette)}</svg>`;

/**
 * Uses `token` and `showRewards`, which a later script on the page declares. That works because
 * `earn` runs only after a user action. Include this once per page, since a second `const earn`
 * would be a syntax error. It returns the status in the body of a successful answer, or else the
 * HTTP status.
 */
const rewardScript = `
  const earn = async (name) => {
    const answer = await fetch('/services/pastimes/' + name, { method: 'PUT', headers: { 'x-access-token': token } });
    showRewards();
    return answer.ok ? (await answer.json()).status : answer.status;
  };`;

/**
 * The `appear` animation in `cinemaStyle` also lasts five seconds, so change both together.
 */
const secondsPerScene = 5;

const cinemaStyle = `<style>
  [hidden] { display: none !important }
  #screen { margin: 0 0 20px; padding: 24px 20px 16px; border-radius: 16px; background: #1d2333; color: #fff; text-align: center }
  #screen svg { display: block; margin: 0 auto 16px; animation: appear 5s ease-out }
  #line { min-height: 52px; margin: 0; font-size: 17px } #screen progress { width: 100%; height: 6px; accent-color: #ffb84d }
  .films { display: grid; grid-template-columns: 1fr 1fr; gap: 20px 12px; margin-bottom: 20px }
  .films button { align-self: start; min-height: 0; padding: 0 0 4px; border: 0; text-align: left }
  .poster { display: grid; place-items: center; aspect-ratio: 1; margin-bottom: 8px; border-radius: 12px; background: #fff3dd; overflow: hidden }
  .poster img { width: 100% } .films b, .films span { display: block } .films span { font-size: 13px; color: #6b6c6f }
  details.purse { margin-bottom: 20px; padding: 0 16px; border-radius: 12px; background: #f6f6fa }
  .purse summary { display: flex; align-items: center; gap: 8px; min-height: 52px; font-weight: 700; cursor: pointer } .purse[open] { padding-bottom: 16px } .purse p:last-child { margin: 0 }
  @keyframes appear { from { transform: scale(.8) } to { transform: scale(1.1) } }
  @media (prefers-reduced-motion: reduce) { #screen svg { animation: none } }
</style>`;

/**
 * Scenes become SVG text on the server, and the page's script swaps them in with a one-second
 * timer. A film of three scenes has a maximum of 15: pictures change at seconds 0, 5 and 10, and
 * `finish` runs at 15, before a fourth scene would be looked up. Starting a film clears the
 * previous timer, so two films never run at once. With `reward`, the ending text depends on the
 * status from `earn`; without it, the text is fixed and no request is sent.
 */
const renderFilms = (
  films: Film[],
  renderPoster: (film: Film, index: number) => string,
  reward?: string,
) => `
<figure id="screen" hidden><div id="picture"></div><p id="line" role="status"></p><progress id="played" aria-label="재생" value="0"></progress></figure>
<div class="films">${films
  .map(
    (film, index) =>
      `<button data-film="${index}"><div class="poster">${renderPoster(film, index)}</div><b>${escapeHtml(film.title)}</b><span>${escapeHtml(film.description)}</span></button>`,
  )
  .join('')}</div>
<script>
  const films = ${toScriptLiteral(
    films.map(({ scenes }) => scenes.map(([name, line]) => [renderIllustration(name, 150), line])),
  )};
  ${rewardScript}
  let running;
  const finish = async () => {
    clearInterval(running);
    const outcomes = { 200: '끝까지 봤어요! 미션 보상을 받았어요.', 202: '재밌게 보셨나요? 오늘 보상은 이미 받았어요.' };
    line.textContent = ${
      reward
        ? `outcomes[await earn('${reward}')] ?? '보상을 받지 못했어요. 잠시 후 다시 봐 주세요.'`
        : `'1화 끝! 다른 이야기도 만나 보세요.'`
    };
  };
  const play = (film) => {
    clearInterval(running);
    screen_.hidden = false;
    screen_.scrollIntoView({ block: 'nearest' });
    played.max = film.length * ${secondsPerScene};
    let second = 0;
    const show = () => {
      played.value = second;
      if (second === played.max) return finish();
      if (second % ${secondsPerScene} === 0) [picture.innerHTML, line.textContent] = film[second / ${secondsPerScene}];
      second++;
    };
    show();
    running = setInterval(show, 1000);
  };
  const screen_ = document.getElementById('screen');
  for (const button of document.querySelectorAll('[data-film]')) button.onclick = () => play(films[button.dataset.film]);
</script>`;

const fortunes = [
  ['오래 찾던 물건을 좋은 값에 만나요.', '오렌지색'],
  ['반가운 연락이 먼저 와요.', '하늘색'],
  ['미뤄 둔 일이 술술 풀려요.', '연두색'],
  ['나눈 만큼 더 크게 돌아와요.', '노란색'],
  ['뜻밖의 곳에서 웃을 일이 생겨요.', '분홍색'],
  ['서두르지 않으면 더 좋은 것이 와요.', '보라색'],
];

const dailyFortuneHtml = (today: string) => {
  // The date is the seed and no user data is involved, so the choice doesn't depend on who opens
  // the page. The first pair after shuffling is the day's fortune.
  const [[text, color]] = shuffled(fortunes, today) as [[string, string]];
  // The fortune is already in the script but is shown only after status 200 or 202. Any other
  // status enables the button again for another try. The line break in the text is visible because
  // of `white-space: pre-line`.
  return `<section style="margin-bottom: 20px; padding: 24px 16px; border-radius: 16px; background: #fdeef2; text-align: center">
  ${renderIllustration('crystal-ball', 110)}
  <p id="fortune" role="status" style="min-height: 52px; margin: 8px 0 16px; font-size: 17px; white-space: pre-line">수정 구슬에 오늘의 행운이 비쳐요.</p>
  <button class="main" id="draw">오늘의 행운 뽑기</button>
</section>
<script>
  ${rewardScript}
  draw.onclick = async () => {
    draw.disabled = true;
    const status = await earn('fortune');
    const isDrawn = status === 200 || status === 202;
    fortune.textContent = isDrawn ? ${toScriptLiteral(`${text}\n행운의 색은 ${color}!`)} : '구슬이 흐려요. 잠시 후 다시 눌러 주세요.';
    draw.textContent = status === 202 ? '오늘은 이미 뽑았어요' : isDrawn ? '내일 또 만나요' : draw.textContent;
    draw.disabled = isDrawn;
  };
</script>`;
};

/**
 * Keys match the paths in `miniServices`. A service without an entry here gets the earning guide
 * or the notice about news instead.
 */
export const miniServiceActivityRenderers: Record<string, (origin: string, now: Date) => string> = {
  // The button in the purse calls `play` and `films` from the script that `renderFilms` adds.
  // Posters show the picture of the last scene but one, so each video needs at least two scenes.
  shorts: () => `${cinemaStyle}
<details class="purse"><summary>${renderIllustration('coin', 28)}출금</summary>
  <p class="soft">미션을 끝내면 보상이 쌓여요.</p>
  <p><button class="main" onclick="play(films[0])">비디오 30초 보기</button></p>
</details>
${renderFilms(videos, ({ scenes }) => renderIllustration(scenes.at(-2)![0], '70%'), 'video')}`,
  // Posters use every third portrait: films 0, 1 and 2 get `1.png`, `4.png` and `7.png`.
  drama: (origin) =>
    cinemaStyle +
    renderFilms(
      dramas,
      (_film, index) => `<img src="${origin}/pictures/people/${index * 3 + 1}.png" alt="">`,
    ),
  lokri: (_origin, now) => dailyFortuneHtml(koreanDateOf(now)),
};
