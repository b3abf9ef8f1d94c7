/*
 * Describes the app's animations as data: a canvas, a number of frames, and actors that each pair
 * a drawing with keyframes. A keyframe is a frame number and a value, for the position `at`, the
 * rotation `turn`, the scale `size` or the opacity `shown`, the last two in percent. Small
 * functions build recurring actors, larger ones combine them into scenes, and the table at the end
 * fills in texts, colors and pictures. makePictures.mjs turns the entries into Lottie files.
 */
import {
  art,
  blue,
  box,
  green,
  label,
  layers,
  line,
  onDisc,
  red,
  turned,
  white,
  yellow,
} from './drawings.mjs';
import { coin, ticket } from './figures.mjs';

const orange = '#FF7A00';
const violet = '#7B4DFF';

/**
 * A burst of 14 paper pieces from one point, starting at `frame` and gone 32 frames later. The
 * scene must be at least that long. Nothing is random, so repeated runs give the same file.
 */
const confetti = (x, y, frame, reach = 130) =>
  Array.from({ length: 14 }, (_, piece) => {
    // Spreads the pieces around the circle, about 26 degrees apart. The extra 0, 0.2 or 0.4
    // radians make the ring look irregular.
    const angle = (piece / 14) * Math.PI * 2 + (piece % 3) * 0.2;
    // Four distances alternate: with a reach of 130, these are 91, 104, 117 and 130.
    const distance = reach * (0.7 + (piece % 4) * 0.1);
    const paper = layers(12, 8, box(12, 8, [red, yellow, blue, green, violet][piece % 5], 1.5));
    const [dx, dy] = [Math.cos(angle) * distance, Math.sin(angle) * distance];
    // A piece flies out within 14 frames, then drifts a little further and sinks by 34, since y
    // grows downwards. The two zeros in `shown` keep it invisible until the burst starts.
    return {
      drawing: paper,
      at: [
        [frame, [x, y]],
        [frame + 14, [x + dx, y + dy]],
        [frame + 32, [x + dx * 1.08, y + dy + 34]],
      ],
      turn: [
        [frame, piece * 40],
        [frame + 32, piece * 40 + 300],
      ],
      shown: [
        [0, 0],
        [frame, 0],
        [frame + 2, 100],
        [frame + 20, 100],
        [frame + 32, 0],
      ],
    };
  });

/**
 * Keeps the drawing at size zero until `frame`, then lets it grow slightly too large and settle.
 * With frame 16, it reaches 116 percent at frame 23 and 100 at frame 28.
 */
const popIn = (drawing, x, y, frame) => ({
  drawing,
  at: [[0, [x, y]]],
  size: [
    [0, 0],
    [frame, 0],
    [frame + 7, 116],
    [frame + 12, 100],
  ],
});

/**
 * Brightens and grows once, with the peak 12 frames after `frame`. The last values equal the
 * first, so a repeat shows no jump. `frame + 24` must not exceed `frames`: in a scene of 90, the
 * latest start used here is 56, which ends at 80.
 */
const twinkle = (x, y, width, frame, frames) => ({
  drawing: art('sparkles', width),
  at: [[0, [x, y]]],
  size: [
    [0, 70],
    [frame, 70],
    [frame + 12, 110],
    [frame + 24, 70],
    [frames, 70],
  ],
  shown: [
    [0, 35],
    [frame, 35],
    [frame + 12, 100],
    [frame + 24, 35],
    [frames, 35],
  ],
});

/**
 * The ticket starts above the canvas, falls past its place to y 172 at frame 12, and swings until
 * it rests at 150 in frame 29. The confetti starts at frame 12 to match the landing and ends at
 * 44, so `frames` must be larger than that.
 */
const couponArrives = (frames, fill, value, below, left, right) => ({
  width: 300,
  height: 300,
  frames,
  actors: [
    popIn(art(left, 76), 50, 232, 16),
    popIn(art(right, 68), 250, 78, 20),
    {
      drawing: ticket(210, 108, fill, value, below),
      at: [
        [0, [150, -110]],
        [12, [150, 172]],
        [18, [150, 140]],
        [24, [150, 156]],
        [29, [150, 150]],
      ],
      turn: [
        [0, -24],
        [12, 5],
        [18, -5],
        [24, 2],
        [29, 0],
      ],
    },
    ...confetti(150, 150, 12),
  ],
});

/**
 * A scene that can repeat: the ticket, the shop and the sparkles end as they began. Actors in
 * `extra` should do the same within the 90 frames, as the swaying coin does by returning to y 184.
 */
const couponOfShop = (value, below, fill, extra) => ({
  width: 360,
  height: 300,
  frames: 90,
  actors: [
    ...extra,
    {
      drawing: ticket(216, 96, fill, value, below),
      at: [
        [0, [180, 214]],
        [22, [180, 226]],
        [45, [180, 214]],
        [67, [180, 226]],
        [90, [180, 214]],
      ],
      turn: [
        [0, -3],
        [22, 2],
        [45, -3],
        [67, 2],
        [90, -3],
      ],
    },
    twinkle(64, 118, 44, 8, 90),
    twinkle(302, 150, 36, 34, 90),
    twinkle(266, 40, 30, 56, 90),
    {
      drawing: art('convenience-store', 170),
      at: [[0, [180, 104]]],
      size: [
        [0, 100],
        [45, 103],
        [90, 100],
      ],
    },
  ],
});

/**
 * Two bursts overlap, and the second is smaller. It starts at frame 26 and ends at 58, which
 * leaves a short rest in a scene of 70 frames.
 */
const celebration = (picture, frames) => ({
  width: 300,
  height: 300,
  frames,
  actors: [
    popIn(art(picture, 130), 150, 160, 0),
    ...confetti(150, 150, 8),
    ...confetti(150, 150, 26, 100),
  ],
});

/** At 30 frames per second. */
// biome-ignore format: a compact list
export const animations = {
  animationCoupon: couponArrives(75, red, '깜짝 쿠폰', '지금 바로 사용하세요', 'party-popper', 'wrapped-gift'),
  animationCongratulations: celebration('party-popper', 70),
  animationCongratulations2: celebration('trophy', 70),
  animationGroceryDealGeneralCoupon: couponArrives(60, green, '식품 쿠폰', '신선할 때 담으세요', 'red-apple', 'leafy-green'),
  animationGroceryDealEndingCoupon: couponArrives(60, orange, '식품 쿠폰', '곧 끝나요', 'alarm-clock', 'red-apple'),
  animationFamilyDealGeneralCoupon: couponArrives(121, violet, '가족 쿠폰', '온 가족이 함께', 'teddy-bear', 'house-with-garden'),
  animationFashionDealGeneralCoupon: couponArrives(61, '#D6457F', '패션 쿠폰', '마음에 쏙 드는 옷', 'dress', 'running-shoe'),
  animationPhotoAnalysis: {
    width: 300,
    height: 300,
    frames: 60,
    actors: [
      { drawing: layers(190, 6, box(190, 6, red, 3)), at: [[0, [150, 80]], [30, [150, 220]], [60, [150, 80]]] },
      { drawing: art('framed-picture', 180), at: [[0, [150, 150]]] },
    ],
  },
  animationComplete: {
    width: 300,
    height: 300,
    frames: 60,
    actors: [popIn(onDisc(line('check', white, { weight: 2.6 }), green, { size: 130 }), 150, 150, 0), ...confetti(150, 150, 8)],
  },
  animationSummerDeal24CouponIssue1: couponArrives(121, blue, '여름 쿠폰', '시원하게 할인', 'palm-tree', 'sun-with-face'),
  animationSummerDeal24CouponIssue2: couponArrives(121, '#0BA5B8', '여름 쿠폰', '한 장 더 받았어요', 'watermelon', 'beach-with-umbrella'),
  animationSellerCoupon: couponOfShop('판매자 쿠폰', '이 스토어에서 또 만나요', red, []),
  animationSpecialPriceSellerCoupon: couponOfShop('특가 + 쿠폰', '특가에 쿠폰까지 더했어요', violet, [
    { drawing: turned(12, label('특가', 74, 40, orange, { size: 21 })), at: [[0, [288, 176]]], size: [[0, 100], [15, 114], [30, 100], [60, 100], [75, 114], [90, 100]] },
    { drawing: coin('%', 56), at: [[0, [70, 184]], [45, [70, 172]], [90, [70, 184]]], turn: [[0, -8], [45, 8], [90, -8]] },
  ]),
};
