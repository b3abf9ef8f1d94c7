/*
 * Creates the sellers once, when the module is loaded, and indexes them by id. The id and the
 * random details both derive from the display name, so renaming a seller gives it a new id and new
 * contact data. Names must therefore be unique across categories.
 */
import { pickRandom, seededRandom } from './seededRandom';
import { stableId } from './stableId';

/** Names of sellers, by large category. */
const names: Record<number, string> = {
  0: '모노결 데일리핏온 코튼마루 로미네옷장 스텝온슈즈',
  1: '루엘린 온결화장품 비누달 페탈하우스 글로우담',
  2: '아기숨 꼬마마루 토닥토닥상회 도담누리 별콩이네',
  3: '들찬농장 바다한상 새벽곳간 할매손맛찬 오늘곡간 맛보따리상회',
  4: '키친담 무쇠마루 그릇결 한끼살림 쿡스온',
  5: '살림톡톡 뽀득한집 하얀마을 매일살림 깔끔대장',
  6: '온뿌리 활력담 바른하루영양 건강마루 튼튼길',
  7: '멍냥마루 꼬리살랑 냥이곳간 댕댕한끼 포근발',
  8: '테크온담 바람결전자 소리담 홈일렉온 충전마루',
  9: '포근결 달빛침구 우드결 조명담 초록창가',
};

/**
 * Assigned by position within a category, so the fourth and fifth sellers are both SILVER and a
 * sixth starts again at DIAMOND.
 */
const ranks = ['DIAMOND', 'PLATINUM', 'GOLD', 'SILVER', 'SILVER'];
const towns = [
  '경기 김포시 누리로',
  '충남 천안시 한들길',
  '부산 강서구 물빛로',
  '전남 나주시 배꽃길',
];

export interface Seller {
  _id: string;
  displayName: string;
  largeCategoryId: number;
  sellerRank: string;
  goodService: boolean;
  address: string;
  email: string;
  contactNumber: string;
  businessRegistrationNumber: string;
  mailOrderBusinessNumber: string;
  createdAt: string;
}

export const sellers: Seller[] = Object.entries(names).flatMap(([largeCategoryId, all]) =>
  all.split(' ').map((displayName, index): Seller => {
    const random = seededRandom(displayName);
    // Pads with zeros to a fixed length: for a count of 4, a draw of 0.0042 gives "0042".
    const randomDigits = (count: number) =>
      String(Math.floor(random() * 10 ** count)).padStart(count, '0');
    // The properties draw from `random` in this order, so moving one changes the details of
    // existing sellers. `createdAt` uses the index as a single-digit day, which allows at most
    // nine sellers per category.
    return {
      _id: stableId(`seller ${displayName}`),
      displayName,
      largeCategoryId: Number(largeCategoryId),
      sellerRank: ranks[index % ranks.length]!,
      goodService: index % 2 === 0,
      address: `${pickRandom(towns, random)} ${1 + Math.floor(random() * 200)}`,
      email: `help-${randomDigits(4)}@example.com`,
      contactNumber: `070-0000-${randomDigits(4)}`,
      businessRegistrationNumber: `000-${randomDigits(2)}-${randomDigits(5)}`,
      mailOrderBusinessNumber: `제20${15 + Math.floor(random() * 9)}-주미보-${randomDigits(4)}호`,
      createdAt: `20${15 + Math.floor(random() * 9)}-03-0${1 + index}T01:00:00.000Z`,
    };
  }),
);

const byId = new Map(sellers.map((seller) => [seller._id, seller]));
export const findSeller = (_id = '') => byId.get(_id);
