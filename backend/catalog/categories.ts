import type { Feature } from '../server/Feature';

type MediumSeed = [id: number, name: string, picture: string];

/** Don't change the ids: the app has special cases for some of them. */
const seeds: { _id: number; kr: string; en: string; medium: MediumSeed[] }[] = [
  {
    _id: 0,
    kr: '패션의류/잡화',
    en: 'Fashion',
    medium: [
      [101, '티셔츠', 't-shirt'],
      [102, '원피스', 'dress'],
      [103, '바지/청바지', 'jeans'],
      [104, '아우터', 'coat'],
      [28, '언더웨어/잠옷', 'briefs'],
      [105, '운동화', 'running-shoe'],
      [106, '샌들/슬리퍼', 'thong-sandal'],
      [107, '가방', 'handbag'],
      [108, '모자', 'billed-cap'],
      [109, '양말', 'socks'],
      [110, '시계/주얼리', 'ring'],
    ],
  },
  {
    _id: 1,
    kr: '뷰티',
    en: 'Beauty',
    medium: [
      [201, '스킨케어', 'pump:rose'],
      [202, '마스크팩', 'pouch:lotus'],
      [203, '선케어', 'sun-with-face'],
      [204, '메이크업', 'lipstick'],
      [205, '헤어케어', 'hair-pick'],
      [206, '바디케어', 'bathtub'],
      [207, '네일', 'nail-polish'],
      [208, '향수', 'bouquet'],
      [209, '미용소품', 'mirror'],
    ],
  },
  {
    _id: 2,
    kr: '출산/유아동',
    en: 'Kids',
    medium: [
      [301, '기저귀/물티슈', 'baby'],
      [302, '분유/이유식', 'baby-bottle'],
      [303, '유아동 의류', 'womans-clothes'],
      [304, '장난감', 'teddy-bear'],
      [305, '유아동 도서', 'books'],
      [306, '학용품', 'crayon'],
      [307, '유아동 신발', 'flat-shoe'],
    ],
  },
  {
    _id: 3,
    kr: '식품',
    en: 'Food',
    medium: [
      [401, '과일', 'red-apple'],
      [402, '채소', 'leafy-green'],
      [403, '쌀/잡곡', 'cooked-rice'],
      [404, '정육/계란', 'cut-of-meat'],
      [405, '수산물', 'fish'],
      [406, '김치/반찬', 'pot-of-food'],
      [407, '라면/면류', 'steaming-bowl'],
      [408, '간편식', 'bento-box'],
      [409, '과자/간식', 'cookie'],
      [410, '생수/음료', 'beverage-box'],
      [411, '커피/차', 'hot-beverage'],
      [412, '유제품', 'glass-of-milk'],
    ],
  },
  {
    _id: 4,
    kr: '주방용품',
    en: 'Kitchen',
    medium: [
      [501, '프라이팬/냄비', 'cooking'],
      [502, '그릇/식기', 'plates'],
      [503, '컵/텀블러', 'cup-with-straw'],
      [504, '칼/도마', 'kitchen-knife'],
      [505, '수저/조리도구', 'utensils'],
      [506, '밀폐용기', 'jar'],
      [507, '주방잡화', 'sponge'],
    ],
  },
  {
    _id: 5,
    kr: '생활용품',
    en: 'Living',
    medium: [
      [601, '화장지', 'roll-of-paper'],
      [602, '세탁세제', 'pouch:bubbles'],
      [603, '청소용품', 'broom'],
      [604, '욕실용품', 'shower'],
      [605, '구강용품', 'toothbrush'],
      [606, '비누/손세정제', 'soap'],
      [607, '위생용품', 'wetwipes'],
      [608, '우산', 'umbrella'],
      [609, '공구', 'toolbox'],
      [610, '자동차용품', 'automobile'],
    ],
  },
  {
    _id: 6,
    kr: '건강',
    en: 'Health',
    medium: [
      [701, '비타민/영양제', 'pill'],
      [702, '홍삼/즙', 'ginger-root'],
      [703, '다이어트식품', 'green-salad'],
      [704, '건강용품', 'adhesive-bandage'],
      [705, '운동용품', 'dumbbells'],
      [706, '캠핑/레저', 'camping'],
    ],
  },
  {
    _id: 7,
    kr: '펫용품',
    en: 'Pets',
    medium: [
      [801, '강아지 사료', 'dog-face'],
      [802, '강아지 간식', 'bone'],
      [803, '고양이 사료', 'cat-face'],
      [804, '고양이 간식', 'canned-food'],
      [805, '배변용품', 'litterbox'],
      [806, '장난감/산책', 'tennis'],
    ],
  },
  {
    _id: 8,
    kr: '가전',
    en: 'Appliances',
    medium: [
      [901, '주방가전', 'airfryer'],
      [902, '생활가전', 'vacuum'],
      [903, '계절가전', 'fan'],
      [904, '이어폰/스피커', 'headphone'],
      [905, '휴대폰 액세서리', 'mobile-phone'],
      [906, '컴퓨터/주변기기', 'laptop'],
      [907, 'TV/영상가전', 'television'],
    ],
  },
  {
    _id: 9,
    kr: '홈인테리어',
    en: 'Interior',
    medium: [
      [1001, '침구', 'bed'],
      [1002, '가구', 'couch-and-lamp'],
      [1003, '커튼/블라인드', 'curtain'],
      [1004, '수납/정리', 'package'],
      [1005, '조명', 'lamp'],
      [1006, '홈데코', 'framed-picture'],
      [1007, '화분/원예', 'potted-plant'],
    ],
  },
];

const smallCategoriesOf = (mediumId: number, name: string) =>
  mediumId === 607
    ? [
        { _id: 186, smallCategoryNames: { kr: '생리대' } },
        { _id: 6072, smallCategoryNames: { kr: '마스크' } },
      ]
    : [{ _id: mediumId * 10 + 1, smallCategoryNames: { kr: name } }];

export const categoryTree = seeds.map(({ _id, kr, en, medium }) => ({
  _id,
  largeCategoryNames: { kr, en },
  mediumCategories: medium.map(([mediumId, name, picture]) => ({
    _id: mediumId,
    mediumCategoryNames: { kr: name },
    picture,
    smallCategories: smallCategoriesOf(mediumId, name),
  })),
}));

export function categoryFeature(): Feature {
  return {
    rest: {
      'GET /backend/items/categories/trees': ({ origin }) => ({
        status: 200,
        data: categoryTree.map((large) => ({
          ...large,
          mediumCategories: large.mediumCategories.map(({ picture, ...medium }) => ({
            ...medium,
            mediumCategoryImageUri: `${origin}/pictures/categories/${medium._id}.png`,
          })),
        })),
      }),
    },
  };
}
