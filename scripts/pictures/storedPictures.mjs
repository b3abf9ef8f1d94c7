/*
 * Composes banners, cards, step-by-step guides and small icons from named drawings and Korean
 * text. An entry passes its size, colour, texts and picture names to one of three layouts: `shelf`
 * puts text beside or above a row of three pictures, `sheet` centres text over a scene, and
 * `guide` lists steps under a heading. The layouts derive positions and text sizes from the canvas
 * and hand the pieces to `layers`; entries that fit no layout call `layers` or a single drawing
 * function directly. Everything is drawn once, while the module loads, and callers look the
 * results up by key.
 */
import {
  art,
  at,
  box,
  disc,
  ink,
  layers,
  red,
  white,
  widthOf,
  words,
  yellow,
} from './drawings.mjs';
import { farmCampaigns } from './farmCampaigns.mjs';
import { coin, profile, rankMarks, scene, standing, ticket } from './figures.mjs';

/**
 * Background colours for the layouts. They have to stay above `events` and `storedPictures`, which
 * read them while the module loads; a `const` that is declared later would throw there.
 */
const apricot = '#FFD9A0';
const sage = '#CFE3D4';
const rose = '#F9CFD6';
const ice = '#C9DCF3';
const meadow = '#CFE8B4';
const coral = '#FFD0C4';
const lilac = '#E3DBFF';
const cream = '#FFEFCB';

/**
 * Returns a list of pieces, which callers spread into `layers` before anything else, so that the
 * background lies behind the rest. The discs scale with the shorter side: at 343 by 120, the large
 * one has radius 103.2, and the small one is centred at y = 132, below the lower edge, so just its
 * top shows. On a white background, as in `login`, the discs are invisible.
 */
const ground = (width, height, color) => [
  box(width, height, color),
  disc(width * 0.8, height * 0.3, Math.min(width, height) * 0.86, white, { opacity: 0.3 }),
  disc(width * 0.12, height * 1.1, Math.min(width, height) * 0.5, white, { opacity: 0.18 }),
];

/**
 * Places two lines of text at the left margin and three pictures towards the right. The first
 * picture in the list is the large one in the middle; the second stands to its left and the third
 * to its right.
 */
function shelf(width, height, color, small, large, [middle, left, right]) {
  // Flat banners have text beside the pictures, higher ones have it near the top. At 343 by 120
  // the limit is 312, so the banner is flat. At 375 by 145 it is 377, so the `High` event banners
  // just miss it and use the other layout.
  const isFlat = width > height * 2.6;
  // The side of the middle picture, from which the other distances follow. A flat banner 120 high
  // gives 88.8; one 145 high that isn't flat gives 78.3.
  const side = height * (isFlat ? 0.74 : 0.54);
  // Measured from the right edge, so the pictures keep their place there when the width changes.
  // In a flat banner, the right picture reaches 0.63 + 0.34 = 0.97 of `side` beyond the centre,
  // which leaves 0.05 of `side` as a margin. Changing one of these factors means checking the
  // others.
  const centre = width - side * (isFlat ? 1.02 : 1.15);
  const apart = side * (isFlat ? 0.63 : 0.7);
  // The width that the large text may fill. Beside the pictures, it ends before the left one,
  // whose half width is 0.34 of `side`; the 20 covers the left margin of 18 and a gap of 2. At 343
  // by 120 this gives about 146. Otherwise the text gets the full width without a margin of 18 on
  // both sides.
  const room = isFlat ? centre - apart - side * 0.34 - 20 : width - 36;
  // The smallest of three limits wins: a share of the height, a fixed maximum, and the size at
  // which `large` fills `room`. At 343 by 120 the height allows 22.8, and a text wider than about
  // 6.4 times its size shrinks further. Only `large` is measured, so `small` must be short enough
  // to fit at 0.62 of the result.
  const size = Math.min(
    height * (width > height * 4.5 ? 0.24 : 0.19),
    isFlat ? 40 : 27,
    room / widthOf(large, 1),
  );
  // A reference height between the two lines of text, not a baseline. With a size of 22.8 in a
  // flat banner 120 high, it is 60, and the baselines are about 50.4 and 79.6. In higher banners
  // it depends on the text size alone, which keeps the text near the top.
  const line = isFlat ? height * 0.5 : size * 2.2;
  const floor = height * (isFlat ? 0.88 : 0.91);
  // The middle picture comes after its neighbours because they overlap: in a flat banner, their
  // inner edges are 0.29 of `side` from the centre, while the middle picture reaches 0.5. The
  // neighbours also stand 4% of the height further up, as if behind it.
  return layers(
    width,
    height,
    ...ground(width, height, color),
    standing(left, centre - apart, floor - height * 0.04, side * 0.68, -5),
    standing(right, centre + apart, floor - height * 0.04, side * 0.68, 6),
    standing(middle, centre, floor, side),
    words(18, line - size * 0.42, size * 0.62, ink, small, 'start'),
    words(18, line + size * 0.86, size, ink, large, 'start'),
  );
}

/**
 * Centres two lines of text above a scene that takes the remaining height. Works for square and
 * tall canvases alike, because only the scene grows with the height.
 */
function sheet(width, height, color, small, large, pictures) {
  // At most 30, or less if `large` would then fill more than 84% of the width. On a sheet 390
  // wide, that happens once the text is wider than about 10.9 times its size. As in `shelf`,
  // `small` isn't measured.
  const size = Math.min(30, (width * 0.84) / widthOf(large, 1));
  // Leaves room below the last baseline, which is at 2.95 times the size. With a size of 30, the
  // baselines are 52.5 and 88.5, and the scene starts at 108. A smaller text therefore gives the
  // scene more height.
  const top = size * 3.6;
  // The scene gets 'none' instead of a colour, because `ground` has already painted the whole
  // sheet, including the part behind the scene.
  return layers(
    width,
    height,
    ...ground(width, height, color),
    words(width / 2, size * 1.75, size * 0.58, ink, small),
    words(width / 2, size * 2.95, size, ink, large),
    at(0, top, scene(width, height - top, pictures, 'none')),
  );
}

/**
 * Draws a coloured heading and divides the space below it equally among the steps. Each step is a
 * picture, a heading and a line of text. Texts aren't measured or wrapped here, so they must fit
 * the width.
 */
function guide(width, height, title, below, steps) {
  // The heading's band is 96 high, and 8 are left free below it. Keep this in step with the height
  // of the second box.
  const top = 104;
  // Leaves 16 free at the bottom. Three steps in a height of 500 get about 126.7 each; four in
  // 1137 get 254.25.
  const step = (height - top - 16) / steps.length;
  // High rows stack the picture above centred text; others put it to the left. The stacked form
  // needs 193, from the disc's top at 92 above the middle to the last baseline at 101 below it, so
  // it wouldn't fit in much less than 200.
  const isHigh = step > 200;
  return layers(
    width,
    height,
    box(width, height, white),
    box(width, 96, coral),
    words(24, 46, 22, ink, title, 'start'),
    words(24, 72, 13, ink, below, 'start'),
    ...steps.map(([picture, head, text], index) => {
      const middle = top + step * (index + 0.5);
      // In low rows the disc ends at 56 + 30 = 86, so text from 104 keeps a gap of 18. In high
      // rows, `x` centres the disc and the picture too.
      const [x, anchor] = isHigh ? [width / 2, 'middle'] : [104, 'start'];
      const line = isHigh ? middle + 82 : middle;
      // A string is the name of a drawing; anything else, such as an entry of `rankMarks`, is a
      // finished drawing and is used as it is.
      const drawing = typeof picture === 'string' ? art(picture) : picture;
      // Picture and disc share a centre: 36 + 40 / 2 = 56 in low rows, and 20 above the middle in
      // high ones. The disc comes first so that it lies behind. Joining makes one piece of each
      // step for the spread into `layers`.
      return [
        isHigh ? disc(x, middle - 20, 72, '#FFF3EF') : disc(56, middle, 30, '#FFF3EF'),
        isHigh ? at(x - 48, middle - 68, drawing, 96) : at(36, middle - 20, drawing, 40),
        words(x, line - 3, isHigh ? 19 : 16, ink, head, anchor),
        words(x, line + 19, isHigh ? 14 : 12.5, '#6B6C6F', text, anchor),
      ].join('');
    }),
  );
}

/**
 * About 3.9 times as wide as high, so flat, with a text size of at most 17.3.
 */
const strip = (color, small, large, things) => shelf(359, 91, color, small, large, things);
/**
 * Five times as wide as high, which passes the limit of 4.5 for larger text in `shelf`. The size
 * is then up to 17.2, close to that of `strip` despite the lower banner.
 */
const flat = (color, small, large, things) => shelf(358, 71.6, color, small, large, things);
/**
 * Flat only below a height of about 138. The heights used here start at 200, so the text stands
 * near the top, at a size of up to 27.
 */
const inPage = (height, color, small, large, things) =>
  shelf(360, height, color, small, large, things);

// biome-ignore format: one line for each event
const events = {
  groceries: [apricot, '이번 주말엔', '신선한 장보기', ['crate:red-apple', 'milk:cow-face#5F8FD6', 'basket:tomato']],
  living: [sage, '따뜻해지는', '포근한 집 만들기', ['sofa#E0B04C', 'vase#E8896B', 'lamp#8A6A4C']],
  beauty: [rose, '건조한 날엔', '환절기 피부 관리', ['pump:rose#A7C36A', 'jar:avocado#4FA9B5', 'tube:herb#E8896B']],
  appliances: [ice, '혼자라도 편하게', '작은 집 가전', ['airfryer#E0B04C', 'kettle#F4F1EA', 'fan#6BB58A']],
};

/** Returns a banner for each event. The banner's name is the event's name followed by `form`. */
const eventBanners = (form, width, height) =>
  Object.fromEntries(
    Object.entries(events).map(([name, event]) => [name + form, shelf(width, height, ...event)]),
  );

/** Pictures in the folder `shop` of the picture server. Sizes are in points. */
// biome-ignore format: one line for each picture
export const storedPictures = {
  // Most of these pictures appear on the home screen.
  ...eventBanners('', 343, 120),
  farm: shelf(343, 120, meadow, '키우면 집으로 와요', '무료 농장 그로비오', ['basket:strawberry', 'seedling', 'sunflower']),
  coupon: shelf(343, 120, coral, '새로 오셨다면', '3만원 쿠폰팩', ['wrapped-gift', 'admission-tickets', 'money-bag']),
  shortLiving: flat(sage, '침구부터 조명까지', '포근한 집', ['sofa#E0B04C', 'pillow#F4F1EA', 'lamp#8A6A4C']),
  shortGroceries: flat(apricot, '오늘 밤까지만', '타임특가', ['crate:red-apple', 'milk:cow-face#5F8FD6', 'basket:tomato']),
  shortAppliances: flat(ice, '무엇을 찾으세요?', '상품 검색하기', ['magnifying-glass-tilted-left', 'speaker#5F8FD6', 'earbuds#F4F1EA']),
  shortBrands: flat(rose, '오늘 밤까지만', '인기 브랜드 특가', ['shopping-bags', 'crown', 'handbag#F4F1EA']),
  shortFarm: flat(meadow, '키우면 집으로 와요', '무료 농장 그로비오', ['basket:strawberry', 'seedling', 'sunflower']),
  onboardingQuest: shelf(393, 115, cream, '처음 오셨나요?', '미션 하고 보상 받기', ['wrapped-gift', 'coin', 'check-box-with-check']),
  splashAd: layers(390, 844, ...ground(390, 844, apricot), words(195, 176, 24, ink, '이번 주말엔'), words(195, 226, 44, ink, '신선한 장보기'), standing('bottle:honey-pot#A7C36A', 92, 590, 170, -5), standing('milk:cow-face#5F8FD6', 300, 590, 200, 5), standing('crate:red-apple', 195, 640, 250), standing('basket:tomato', 110, 720, 150, -4), standing('basket:leafy-green', 290, 724, 160, 4)),
  webtoons: shelf(343, 120, lilac, '쇼핑하다 쉬어가요', '오늘의 웹툰', ['open-book', 'popcorn', 'artist-palette']),
  dramas: shelf(343, 120, '#D5D0F5', '한 편에 2분', '숏드라마 몰아보기', ['clapper-board', 'popcorn', 'star']),

  // Most of these pictures appear during sign-in, sign-up or the tutorial.
  login: sheet(350, 350, white, '혼자보다 둘이', '함께 사면 더 싸요', ['shopping-bags', 'busts-in-silhouette', 'party-popper']),
  loginDrama: sheet(328, 468, lilac, '로그인하고 이어 보세요', '숏드라마', ['clapper-board', 'popcorn', 'star']),
  couponPack: layers(240, 240, at(34, 56, ticket(180, 76, '#FF9F7A', '쿠폰')), at(14, 104, ticket(212, 96, red, '30,000원', '신규회원 쿠폰팩')), at(176, 40, art('party-popper'), 56)),
  signUpCoupon: sheet(351, 351, coral, '새로 오셨다면', '3만원 쿠폰팩', ['wrapped-gift', 'admission-tickets', 'sparkles']),
  signUpFarm: sheet(390, 390, meadow, '키우면 집으로 보내드려요', '무료 농장 그로비오', ['potted-plant', 'droplet', 'sun-with-face']),
  signUpFarmTall: sheet(390, 468, meadow, '물 주고 기다리면', '진짜 수확이 집으로', ['potted-plant', 'droplet', 'sun-with-face']),
  signUpShorts: sheet(390, 390, lilac, '보기만 해도 쌓이는', '영상 보고 보상 받기', ['mobile-phone', 'popcorn', 'coin']),
  signUpCheckIn: sheet(390, 390, cream, '하루 한 번이면 충분해요', '출석하고 포인트 받기', ['spiral-calendar', 'coin', 'sparkles']),
  signUpTreasureHunt: sheet(390, 390, ice, '숨은 보물을 찾으면', '보물찾기', ['world-map', 'gem-stone', 'compass']),
  signUpLokri: sheet(390, 390, sage, '매일 한 장', '로크리 복권', ['ticket', 'four-leaf-clover', 'sparkles']),
  signUpLokriPrize: sheet(390, 390, cream, '오늘의 행운은 누구에게', '로크리 복권', ['trophy', 'four-leaf-clover', 'ticket']),
  signUpNubelo: sheet(390, 390, sage, '걷는 만큼 쌓이는', '산책 누벨로', ['hiking-boot', 'seedling', 'coin']),
  membersWelcome: sheet(390, 469, coral, '주미보 회원이 되면', '함께 사서 더 싸게', ['busts-in-silhouette', 'shopping-bags', 'party-popper']),
  membersCoupon: sheet(390, 325, cream, '가입하면 바로 받는', '3만원 쿠폰팩', ['wrapped-gift', 'admission-tickets', 'sparkles']),
  membersTeam: sheet(390, 325, ice, '둘이 모이면', '팀구매 가격으로', ['busts-in-silhouette', 'handshake', 'money-bag']),
  membersFarm: sheet(390, 325, meadow, '키우면 집으로 보내드려요', '무료 농장 그로비오', ['potted-plant', 'droplet', 'sun-with-face']),
  membersCheckIn: sheet(390, 325, lilac, '하루 한 번이면 충분해요', '매일 출석체크', ['spiral-calendar', 'coin', 'sparkles']),
  membersDeals: sheet(390, 325, apricot, '오늘 밤까지만', '매일 새로운 특가', ['red-apple', 'alarm-clock', 'tomato']),
  membersReviews: sheet(390, 436, sage, '먼저 산 사람에게 듣는', '솔직한 구매후기', ['star', 'camera', 'speech-balloon']),
  inHouseBanner: shelf(343, 77, sage, '오늘은 무엇을 살까요?', '주미보 추천 상품', ['shopping-bags', 'wrapped-gift', 'sparkles']),
  tutorialStart: sheet(390, 656, coral, '처음 오셨나요? 화면을 누르면 넘어가요', '시작 퀘스트 3가지', ['wrapped-gift', 'coin', 'check-box-with-check']),
  tutorialMyInfo: sheet(390, 706, lilac, '내 정보에서도 열 수 있어요. 화면을 누르면 넘어가요', '시작 퀘스트 3가지', ['wrapped-gift', 'coin', 'check-box-with-check']),
  tutorialQuests: sheet(390, 732, cream, '모두 끝내면', '보상 3가지를 한 번에', ['money-bag', 'coin', 'potted-plant']),
  tutorialFarm: sheet(390, 629, meadow, '첫 번째 퀘스트', '작물 하나 고르기', ['seedling', 'droplet', 'sun-with-face']),
  tutorialHarvest: sheet(390, 431, sage, '다 키우면', '집으로 보내드려요', ['package', 'tomato', 'red-apple']),
  tutorialCheckIn: sheet(390, 643, lilac, '두 번째 퀘스트', '출석체크 한 번', ['spiral-calendar', 'check-box-with-check', 'sparkles']),
  tutorialPoints: sheet(390, 436, cream, '매일 출석하면', '포인트가 쌓여요', ['coin', 'money-bag', 'sparkles']),
  tutorialVideo: sheet(390, 385, ice, '세 번째 퀘스트', '비디오 30초 보기', ['clapper-board', 'alarm-clock', 'popcorn']),
  tutorialMission: sheet(390, 434, ice, '출금 아이콘을 누르고', '미션 선택하기', ['money-bag', 'clapper-board', 'check-box-with-check']),
  tutorialClaim: sheet(390, 412, apricot, '다 끝냈다면', '버튼 눌러 보상 받기', ['wrapped-gift', 'party-popper', 'coin']),
  tutorialEnd: sheet(390, 586, coral, '준비됐나요?', '이제 시작해요', ['party-popper', 'seedling', 'spiral-calendar']),
  farmNudge: scene(330, 205, ['potted-plant', 'droplet', 'sun-with-face'], meadow),
  emptyProfile: profile('#EEF0F3', '#C3C6CC', 120),

  // Most of these pictures appear on the product page or after a purchase.
  noPicture: layers(120, 120, box(120, 120, '#F0F2F5'), at(35, 35, art('package'), 50)),
  ageLimit: layers(120, 120, box(120, 120, '#F0F2F5'), disc(60, 60, 36, red), disc(60, 60, 29, white), words(60, 73, 36, ink, '19')),
  reviewEventItem: inPage(230, cream, '사진과 함께 남기면', '후기 이벤트 상품', ['memo', 'camera', 'star']),
  goldenTimeItem: inPage(200, '#FFE08A', '지금 이 시간에만', '골든타임 특가', ['alarm-clock', 'shopping-bags', 'high-voltage']),
  lureItem: inPage(230, rose, '놓치기 아까운', '깜짝 특가', ['wrapped-gift', 'shopping-bags', 'party-popper']),
  farmItem: inPage(300, meadow, '정성껏 키운 농작물', '집으로 보내드려요', ['basket:tomato', 'potted-plant', 'package']),
  cashBackItem: inPage(230, ice, '구매하면 돌려받는', '뮤렌 캐시백', ['money-bag', 'coin', 'shopping-bags']),
  checkInItem: inPage(230, coral, '출석한 분께만', '출석체크 특가', ['spiral-calendar', 'coin', 'shopping-bags']),
  buyAlone: layers(53, 40, at(9, 2, art('bust-in-silhouette'), 36)),
  openTeam: layers(343, 56, box(343, 56, '#F6F6FA', 12), at(64, 8, art('bust-in-silhouette'), 40), words(172, 36, 22, red, '→'), at(200, 8, art('love-letter'), 40), at(246, 14, art('busts-in-silhouette'), 28)),
  sellerRank: guide(350, 500, '판매자 등급', '스토어의 활동에 따라 붙는 표시예요', [[rankMarks.gold, '골드', '꾸준히 판매하는 스토어'], [rankMarks.platinum, '플래티넘', '많은 분이 찾는 스토어'], [rankMarks.diamond, '다이아', '가장 많이 찾는 스토어']]),
  goodService: guide(350, 500, '굿서비스', '구매자를 잘 챙기는 스토어에 붙어요', [['speech-balloon', '친절한 답변', '문의에 성실하게 답해요'], ['package', '꼼꼼한 포장', '상품을 안전하게 보내요'], ['star', '만족한 후기', '구매하신 분들이 좋게 평가했어요']]),
  harvest: sheet(358, 458, meadow, '다 키운 농작물을', '집으로 보내드려요', ['basket', 'ear-of-corn', 'tomato']),
  farmMark: scene(60, 60, ['seedling', 'droplet', 'coin'], 'none'),

  // Most of these pictures appear on the pages of events and deals.
  missedSavings: layers(390, 97.5, ...ground(390, 97.5, apricot), at(300, 16, art('money-bag'), 64)),
  livingDeal: sheet(375, 300, rose, '매일 쓰는 것부터', '생활비 아끼는 특가', ['shopping-bags', 'roll-of-paper', 'money-bag']),
  reviewEvent: sheet(390, 300, cream, '사진 한 장이면', '후기 이벤트', ['camera', 'memo', 'star']),
  firstPurchaseNudge: layers(320, 280, box(320, 280, rose), at(0, 0, sheet(320, 234, rose, '아직 첫 구매 전이시라면', '첫구매 특별 할인', ['wrapped-gift', 'money-bag', 'sparkles']))),
  news: sheet(312, 312, coral, '주미보에서 전하는', '새로운 소식', ['megaphone', 'shopping-bags', 'sparkles']),
  firstPurchase: layers(100, 100, at(10, 10, art('wrapped-gift'), 80)),
  tenMinuteDeal: shelf(390, 178.75, rose, '딱 10분 동안만', '10분 특가', ['alarm-clock', 'shopping-bags', 'high-voltage']),
  checkInDone: layers(150, 150, disc(75, 75, 72, white, { opacity: 0.92 }), at(35, 24, art('spiral-calendar'), 80), words(75, 128, 17, red, '출석 완료')),
  cashBackDeal: shelf(390, 170.3, ice, '구매하면 돌려받는', '캐시백 특가', ['money-bag', 'coin', 'shopping-bags']),
  cashBackGuide: guide(390, 1137, '뮤렌 캐시백이란?', '구매 금액의 일부를 뮤렌으로 돌려드려요', [['shopping-bags', '1. 캐시백 상품을 구매해요', '상품에 적힌 만큼 돌려받아요'], ['delivery-truck', '2. 상품을 받아요', '배송이 끝나면 적립돼요'], ['coin', '3. 뮤렌이 쌓여요', '뮤렌 상점에서 확인할 수 있어요'], ['admission-tickets', '4. 쿠폰으로 바꿔요', '다음 쇼핑이 더 가벼워져요']]),
  reviewProgramme: shelf(390, 173.3, lilac, '써 보고 알려주세요', '주미보 체험단', ['wrapped-gift', 'memo', 'star']),
  reviewProgrammeGuide: guide(312, 540, '체험단 안내', '상품을 써 보고 후기를 남겨요', [['wrapped-gift', '상품을 골라 신청해요', '한정된 수량만 준비돼요'], ['delivery-truck', '집에서 받아요', '일반 상품처럼 배송돼요'], ['memo', '후기를 남겨요', '사진과 함께 솔직하게 써 주세요']]),
  reviewProgrammeWelcome: sheet(360, 396, lilac, '써 보고 알려주세요', '주미보 체험단', ['wrapped-gift', 'memo', 'star']),
  reviewProgrammeSteps: guide(320, 632, '이렇게 참여해요', '초대받은 회원이라면 누구나', [['love-letter', '동의서를 읽고 참여해요', '내 정보 > 구매후기에서 열려요'], ['wrapped-gift', '상품을 골라 구매해요', '한정된 수량만 준비돼요'], ['delivery-truck', '집에서 받아 써 봐요', '일반 상품처럼 배송돼요'], ['memo', '후기를 남겨요', '좋은 점도 아쉬운 점도 솔직하게']]),
  reviewProgrammeRules: guide(320, 340, '후기는 이렇게 써 주세요', '기준에 못 미치면 다음 초대가 어려워요', [['memo', '글은 300자 이상', '공백은 세지 않아요'], ['camera', '사진은 2장 이상', '직접 찍은 사진으로 남겨요']]),
  reviewProgrammeBadge: shelf(360, 232, cream, '후기에 함께 붙는', '후기체험단 뱃지', ['star', 'speech-balloon', 'sparkles']),

  ...eventBanners('High', 375, 145),
  farmHarvest: strip(meadow, '정성껏 키운', '그로비오 수확', ['basket:tomato', 'ear-of-corn', 'sunflower']),
  farmTimeDeal: strip(apricot, '둘러보기만 해도', '농장 보상', ['potted-plant', 'alarm-clock', 'droplet']),
  farmTreasureHunt: strip(cream, '둘러보기만 해도', '보물찾기 물 받기', ['magnifying-glass-tilted-left', 'world-map', 'droplet']),
  farmLink: sheet(400, 400, meadow, '세상에서 제일 쉬운', '온라인 농장', ['potted-plant', 'droplet', 'sun-with-face']),
  farmFriend: sheet(400, 400, sage, '친구랑 같이 키워요', '농장 친구 초대', ['busts-in-silhouette', 'seedling', 'love-letter']),
  ...farmCampaigns,
  water: layers(78, 78, at(3, 3, art('droplet'), 72)),
  fertilizer: art('seedling', 24),
  pearl: coin('', 24, '#F4F0FF', '#C9B8F5'),
  points: coin('P', 60, yellow),
  farmEmptySlot: layers(48, 48, disc(24, 24, 23, white, { stroke: '#B99B7C', 'stroke-width': 1.5, 'stroke-dasharray': '4 3' }), words(24, 32, 24, '#B99B7C', '+')),
};
