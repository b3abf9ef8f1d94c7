/*
 * Draws the pictures of both campaigns, 390 wide, from shared pieces. Most go through part, which
 * lays out the sign, the title and the line below it and ends in a hill coloured like the next
 * picture's ground; the first and last picture of each campaign are composed by hand. The scenes
 * watering, choice and arrival are lists of markup that both campaigns spread into their pictures,
 * so a change to one shows up in both.
 */
import { art, at, box, disc, ink, layers, line, red, white, widthOf, words } from './drawings.mjs';
import { standing, ticket } from './figures.mjs';

// Two campaign pages that invite users to the farming game. Each page is a column of pictures without visible borders.

const width = 390;
const middle = width / 2;
/**
 * The usual height. rise assumes it too, so a taller picture must pass its own, as farmWelcome
 * does with 469; otherwise the hill would float above the bottom edge.
 */
const height = 325;

/**
 * A ground and the hill that leads to it must use the same constant, or a seam shows where two
 * pictures meet. This concerns sky, paper, sprout and milk.
 */
const sky = '#CDEBFB';
const meadow = '#C4E59B';
const grass = '#A9D67A';
const leaf = '#3F8428';
const soil = '#8A5A3B';
const paper = '#FFFBEF';
const sprout = '#EAF5DA';
const milk = '#FFEBCB';
const roast = '#6B3F22';
/** Background color of the notice at the end of the event page. */
const forest = '#2F5218';

const shape = (fill, path) => `<path fill="${fill}" d="${path}"/>`;

function plate(y, fill, content) {
  // The width comes from the estimate in widthOf plus 15 on each side. 'STEP 1' measures 3.12 × 14
  // = 43.68, so its plate is 73.68 wide and starts at 158.16. The radius of 14 is half the height
  // and gives round ends.
  const wide = widthOf(content, 14) + 30;
  return (
    box(wide, 28, fill, 14, { x: middle - wide / 2, y }) + words(middle, y + 19, 14, white, content)
  );
}

/** A hill at the bottom edge, in the background color of the element below the picture. */
const rise = (ground, high = height) =>
  shape(ground, `M0 ${high - 12}Q110 ${high - 34} 240 ${high - 16}T390 ${high - 20}V${high}H0z`);

/**
 * The sign is a pair of plate colour and text. The value of next has to equal the ground of the
 * picture that follows in the object below, so moving a picture means changing the next of its
 * neighbour as well. The shown parts come last and therefore stand in front of the hill.
 */
function part({ ground, next, sign: [fill, sign], title, below }, ...shown) {
  return layers(
    width,
    height,
    box(width, height, ground),
    plate(28, fill, sign),
    words(middle, 94, 28, ink, title),
    words(middle, 121, 15, roast, below),
    rise(next),
    ...shown,
  );
}

/**
 * The position is the centre of the middle disc and the size is its radius. The discs beside it
 * reach further: a cloud at 62 with size 20 spans from 29 to 97.
 */
const cloud = (x, y, size) =>
  disc(x, y, size, white) +
  disc(x + size, y + size * 0.3, size * 0.75, white) +
  disc(x - size, y + size * 0.35, size * 0.65, white);

/**
 * Each crop gets an equal share of the width and stands in the middle of it: three crops in a bed
 * 300 wide around 195 stand at 95, 195 and 295. The soil comes after the crops to cover their
 * lower ends. With an empty list just the soil is drawn, as under the bushes of farmGrown.
 */
const bed = (x, y, wide, grown) =>
  [
    ...grown.map(([name, size], index) =>
      at(
        x + wide * ((index + 0.5) / grown.length - 0.5) - size / 2,
        y - size * 0.88,
        art(name),
        size,
      ),
    ),
    shape(soil, `M${x - wide / 2} ${y + 26}q2-28 32-28H${x + wide / 2 - 32}q30 0 32 28z`),
    `<path stroke="#6F452B" stroke-width="3" stroke-linecap="round" d="M${x - wide * 0.36} ${y + 13}h22M${x - 8} ${y + 8}h26M${x + wide * 0.26} ${y + 15}h20"/>`,
  ].join('');

/**
 * The position is the foot of the stem, and the bush grows upwards from it, so its heights are
 * negative. It is about 98 units high, which makes the size nearly its height in the picture. The
 * pairs are the places of the tomatoes, each shifted by 10 to lie around its point.
 */
const bush = (x, y, size) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})">
    <path d="M0 0V-50" stroke="#5C8A2E" stroke-width="6"/>${disc(-22, -46, 25, '#5FA83B')}${disc(22, -44, 25, '#5FA83B')}${disc(0, -70, 28, '#72BC49')}${disc(0, -38, 22, '#72BC49')}
    ${[
      [-32, -50],
      [4, -84],
      [26, -56],
      [-6, -52],
      [14, -28],
      [-20, -24],
    ]
      .map(([left, top]) => at(left - 10, top - 10, art('tomato'), 22))
      .join('')}
  </g>`;

/**
 * The negative angle lifts the handle on the right and lowers the spout on the left. It turns
 * around the given position, the corner of the grid, and not around the middle of the can.
 */
const wateringCan = (x, y, size) =>
  `<g transform="translate(${x} ${y}) rotate(-28) scale(${size / 100})">
    <path d="M70 34q30 2 22 46" fill="none" stroke="#2C7BC0" stroke-width="9" stroke-linecap="round"/>
    <path d="M28 72 0 36" stroke="#2C7BC0" stroke-width="12" stroke-linecap="round"/>
    <path d="M-14 42 12 24" stroke="#5FB1EE" stroke-width="10" stroke-linecap="round"/>
    <path d="M24 30h48l6 56q0 6-6 6H24q-6 0-6-6z" fill="#3F97DD"/><path d="M24 30h48l1 10H23z" fill="#5FB1EE"/>
  </g>`;

/**
 * The droplets have their own places in the picture and do not follow the can, so moving or
 * turning it means moving them too.
 */
const watering = [
  bed(middle, 266, 300, [
    ['seedling', 58],
    ['herb', 92],
    ['seedling', 58],
  ]),
  wateringCan(268, 172, 96),
  ...[
    [246, 196],
    [262, 210],
    [238, 220],
  ].map(([x, y]) => at(x, y, art('droplet'), 16)),
];

/**
 * Four cards of 80 stand 87 apart from x = 24, so the last one ends at 365 and the margins are
 * nearly equal. The chosen card sits 8 higher and has a thicker frame.
 */
const choice = ['onion', 'tomato', 'potato', 'carrot'].map((crop, index) => {
  const isChosen = index === 1;
  const [x, y] = [24 + index * 87, isChosen ? 154 : 162];
  const frame = isChosen
    ? { stroke: leaf, 'stroke-width': 4 }
    : { stroke: '#D5E4C0', 'stroke-width': 2 };
  // The tick is 18 wide and starts 9 left of and above the centre of its disc, which hangs over
  // the upper right corner of the card. It comes last so that the frame does not cross it.
  return [
    box(80, 100, white, 18, { x, y, ...frame }),
    at(x + 14, y + 24, art(crop), 52),
    isChosen
      ? disc(x + 72, y + 6, 14, leaf) + at(x + 63, y - 3, line('check', white, { weight: 3.4 }), 18)
      : '',
  ].join('');
});

/**
 * The order runs from back to front: later drawings stand on lower ground lines, 284, 292 and 298,
 * and may cover the earlier ones.
 */
const arrival = [
  standing('house-with-garden', 300, 284, 134),
  standing('delivery-truck', 96, 292, 124),
  standing('crate:tomato', 202, 298, 74),
];

/**
 * The position is the middle of the cup's foot. The last translate moves the point 50, 96 of the
 * grid there first, so the cup turns around its foot and keeps its place at any size. The shadow
 * is outside the group and stays flat when the cup leans.
 */
const coffee = (x, y, size, turn = 0) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size * 0.34}" ry="${size * 0.06}" fill="#3B2F25" opacity=".12"/>
  <g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100}) translate(-50 -96)">
    <path d="M26 24h48l-6 68q0 4-5 4H37q-5 0-5-4z" fill="#fff"/><path d="M27.900 46h44.200l-2.800 32H30.700z" fill="${leaf}"/>
    <path d="M20 15h60l3 10H17z" fill="${roast}"/><path d="M28 6h44l4 10H24z" fill="#825032"/>${at(38, 50, art('seedling'), 24)}
  </g>`;

/**
 * The x is the centre but the y is the top edge. The screen lies 7 inside the body: a phone of 104
 * at 112 has its screen from 67 to 157. The shown parts use coordinates of the whole picture and
 * are not clipped to the screen.
 */
const phone = (x, y, wide, high, ...shown) =>
  [
    box(wide, high, '#30333D', 20, { x: x - wide / 2, y }),
    box(wide - 14, high - 14, white, 14, { x: x - wide / 2 + 7, y: y + 7 }),
    ...shown,
  ].join('');

/**
 * The ticket is laid out at 200 × 84 and then scaled as a whole, so its proportions stay fixed: at
 * 128 wide it is 53.76 high.
 */
const coupon = (x, y, wide) => at(x, y, ticket(200, 84, red, '커피', '기프티콘'), wide);

/**
 * The red header repeats the upper corners of the white page with the same radius of 16 and covers
 * its top 34. Page and header span 139 to 251, which centres them on 195.
 */
const calendar = [
  box(112, 118, white, 16, { x: 139, y: 156 }),
  shape(red, 'M155 156h80q16 0 16 16v18H139v-18q0-16 16-16z'),
  words(middle, 180, 16, white, '2월'),
  words(middle, 248, 50, ink, '2'),
  at(48, 186, art('admission-tickets'), 76),
  at(266, 182, art('party-popper'), 78),
];

/**
 * All heights count from the bottom edge, so the same land fits pictures of 469, 436 and 422. The
 * grass that callers paint over it has fixed heights instead and needs a check when a picture's
 * height changes.
 */
const farmland = (high) => [
  shape(meadow, `M0 ${high - 139}Q90 ${high - 199} 210 ${high - 159}T390 ${high - 181}V${high}H0z`),
  standing('house-with-garden', 74, high - 140, 84),
  standing('deciduous-tree', 336, high - 136, 80),
];

/**
 * All pictures are built when the module loads, so an unknown drawing name already fails on
 * import. Within a picture the parts go from far to near. coffeeGuests and coffeeMessage draw
 * their hill a second time, because the one from part lies behind the farmer and the phone, whose
 * lower ends it should hide. The phone even reaches 344, below the edge at 325.
 */
export const farmCampaigns = {
  // The campaign for all users.
  farmWelcome: layers(
    width,
    469,
    box(width, 469, sky),
    cloud(62, 206, 20),
    at(300, 168, art('sun-with-face'), 60),
    ...farmland(469),
    at(124, 232, art('farmer'), 142),
    shape(grass, 'M0 372Q130 322 250 352T390 340V469H0z'),
    standing('potted-plant', 84, 420, 92),
    standing('crate:tomato', 290, 424, 108),
    rise(paper, 469),
    plate(34, leaf, '무료 농장 그로비오'),
    words(middle, 112, 38, ink, '키우면 진짜로'),
    words(middle, 160, 38, leaf, '집으로 와요'),
  ),
  farmReal: part(
    {
      ground: paper,
      next: sprout,
      sign: [leaf, '어떤 게임인가요?'],
      title: '게임은 무료, 수확은 진짜',
      below: '화면 속 작물이 다 자라면 진짜 작물을 보내드려요',
    },
    phone(
      112,
      148,
      104,
      146,
      at(76, 176, art('potted-plant'), 72),
      box(56, 10, grass, 5, { x: 84, y: 262 }),
    ),
    at(178, 200, line('arrow-right', leaf, { weight: 3 }), 38),
    standing('crate:tomato', 290, 292, 126),
  ),
  farmChoice: part(
    {
      ground: sprout,
      next: paper,
      sign: [leaf, 'STEP 1'],
      title: '키울 작물을 골라요',
      below: '마음에 드는 작물 하나면 시작할 수 있어요',
    },
    ...choice,
  ),
  farmCare: part(
    {
      ground: paper,
      next: sprout,
      sign: [leaf, 'STEP 2'],
      title: '물과 비료를 줘요',
      below: '쇼핑하고 구경하면서 물과 비료를 모아요',
    },
    ...watering,
  ),
  farmGrown: part(
    {
      ground: sprout,
      next: paper,
      sign: [leaf, 'STEP 3'],
      title: '다 자라면 수확해요',
      below: '매일 조금씩, 어느새 주렁주렁',
    },
    bush(96, 262, 92),
    bush(294, 262, 92),
    bush(middle, 262, 124),
    bed(middle, 264, 330, []),
  ),
  farmArrival: part(
    {
      ground: paper,
      next: sky,
      sign: [leaf, 'STEP 4'],
      title: '집에서 받아요',
      below: '내가 키운 작물이 문 앞에 도착해요',
    },
    ...arrival,
  ),
  farmStart: layers(
    width,
    436,
    box(width, 436, sky),
    cloud(324, 168, 17),
    ...farmland(436),
    shape(grass, 'M0 300Q130 270 250 288T390 280V436H0z'),
    standing('potted-plant', middle, 306, 152),
    plate(28, leaf, '오늘이 심기 좋은 날'),
    words(middle, 96, 30, ink, '첫 씨앗을 심어 볼까요?'),
    words(middle, 124, 15, roast, '아래 버튼을 누르면 바로 시작해요'),
  ),

  // The campaign for new players during an event.
  coffeeWelcome: layers(
    width,
    height,
    box(width, height, milk),
    disc(middle, 262, 124, white, { opacity: 0.6 }),
    at(44, 190, art('sparkles'), 40),
    at(306, 184, art('sparkles'), 40),
    standing('potted-plant', 108, 298, 92),
    standing('crate:tomato', 286, 300, 96),
    coffee(middle, 302, 138),
    rise(paper),
    plate(24, roast, '신규 그로비오 농부님 이벤트'),
    words(middle, 93, 34, ink, '농사 시작하면'),
    words(middle, 136, 34, leaf, '커피 한 잔의 행운'),
  ),
  coffeePrize: part(
    {
      ground: paper,
      next: milk,
      sign: [roast, '무엇을 받나요?'],
      title: '1,000명께 커피 기프티콘',
      below: '시원한 아이스아메리카노 한 잔',
    },
    ...[
      [66, 268, 84, -8],
      [130, 280, 100, 4],
      [middle + 4, 290, 124, 0],
      [266, 280, 100, -4],
      [328, 268, 84, 8],
    ].map((cup) => coffee(...cup)),
  ),
  coffeeGuests: part(
    {
      ground: milk,
      next: sprout,
      sign: [roast, '누가 참여하나요?'],
      title: '그로비오가 처음인 분',
      below: '이벤트 기간에 첫 작물을 심으면 돼요',
    },
    disc(middle, 236, 92, white, { opacity: 0.6 }),
    at(middle - 82, 150, art('farmer'), 164),
    rise(sprout),
    at(40, 206, art('waving-hand'), 60),
    at(286, 212, art('potted-plant'), 76),
  ),
  coffeeChoice: part(
    {
      ground: sprout,
      next: paper,
      sign: [leaf, 'STEP 1'],
      title: '키울 작물을 골라요',
      below: '고르는 순간 자동으로 응모돼요',
    },
    ...choice,
  ),
  coffeeDraw: part(
    {
      ground: paper,
      next: milk,
      sign: [leaf, 'STEP 2'],
      title: '2월 2일 12시에 추첨해요',
      below: '응모하신 분 중 1,000명을 무작위로 뽑아요',
    },
    ...calendar,
  ),
  coffeeMessage: part(
    {
      ground: milk,
      next: paper,
      sign: [leaf, 'STEP 3'],
      title: '당첨되면 문자로 와요',
      below: '당첨일부터 3영업일 안에 보내드려요',
    },
    phone(
      middle,
      144,
      156,
      200,
      coupon(131, 176, 128),
      box(96, 8, '#E4E5E8', 4, { x: 147, y: 244 }),
      box(64, 8, '#E4E5E8', 4, { x: 163, y: 260 }),
    ),
    rise(paper),
    coffee(68, 286, 96, -6),
    at(292, 190, art('love-letter'), 64),
  ),
  coffeeCare: part(
    {
      ground: paper,
      next: sprout,
      sign: [leaf, '커피가 다가 아니에요'],
      title: '물 주고 비료 주면 쑥쑥',
      below: '쇼핑하고 구경하면서 물과 비료를 모아요',
    },
    ...watering,
  ),
  coffeeHarvest: part(
    {
      ground: sprout,
      next: sky,
      sign: [leaf, '다 키우면'],
      title: '진짜 작물이 집으로',
      below: '내가 키운 작물이 문 앞에 도착해요',
    },
    ...arrival,
  ),
  coffeeStart: layers(
    width,
    422,
    box(width, 422, sky),
    cloud(324, 168, 17),
    ...farmland(422),
    shape(grass, 'M0 300Q130 270 250 288T390 280V422H0z'),
    coffee(150, 352, 150, -4),
    standing('potted-plant', 252, 356, 124),
    rise(forest, 422),
    plate(28, roast, '1월 31일까지'),
    words(middle, 96, 30, ink, '지금 심고 응모하세요'),
    words(middle, 124, 15, roast, '내정보에서 연락처도 꼭 확인해 주세요'),
  ),
};
