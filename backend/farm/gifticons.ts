/*
 * Turns a fixed list of seeds into the vouchers of one member, and gives other signed-in users an
 * empty list. Dates are computed from the backend's clock at each request, so the vouchers keep
 * their distance from expiry however far the clock is moved.
 */
import type { Gifticon } from '../../src/net/endpoints/coupons';
import type { Database } from '../database/createDatabase';
import { koreanDateOf } from '../seeds/koreanDays';
import { stableId } from '../seeds/stableId';
import { type Feature, requireUser } from '../server/Feature';

const day = 24 * 60 * 60 * 1000;

interface Seed {
  /**
   * Sent as it stands and not derived from the date: the seed with `daysLeft: -4` is still
   * `ACTIVE` although its expiry date has passed.
   */
  status: Gifticon['cpnStatus'];
  source: string;
  brand: string;
  goodsName: string;
  /** `<category>/<icon>`. The category sets the background color. */
  picture: string;
  /** `undefined` while the issuer prepares the voucher. */
  daysLeft?: number;
}

/** The vouchers of one seeded member. */
const seeds: Seed[] = [
  {
    status: 'ACTIVE',
    source: 'grovio',
    brand: '들찬카페',
    goodsName: '아메리카노 (ICE)',
    picture: '4/hot-beverage',
    daysLeft: 3,
  },
  {
    status: 'ACTIVE',
    source: 'dailyCheckIn',
    brand: '한입베이커리',
    goodsName: '소금빵 2개 세트',
    picture: '3/bread',
    daysLeft: 45,
  },
  {
    status: 'PENDING',
    source: 'tovka',
    brand: '마을편의점',
    goodsName: '바나나맛 우유 240ml',
    picture: '3/glass-of-milk',
  },
  {
    status: 'ACTIVE',
    source: 'trelunx',
    brand: '마을편의점',
    goodsName: '삼각김밥 교환권',
    picture: '3/rice-ball',
    daysLeft: -4,
  },
  {
    status: 'USED',
    source: '',
    brand: '달콤아이스',
    goodsName: '싱글 아이스크림',
    picture: '1/soft-ice-cream',
    daysLeft: 10,
  },
];

/** The user's mobile vouchers (기프티콘). */
export const gifticonFeature = (database: Database): Feature => {
  const { clock } = database;
  return {
    rest: {
      'GET /backend/gifticon/list': (request) => {
        // Read once, so that all dates in a response start from the same moment.
        const now = clock.now().getTime();
        // Adds whole days to the current time and then takes the date in Korea. At 23:00 Korean
        // time on 10 January, 3 days left gives 13 January, and a negative number gives a past
        // date.
        const getDateAfter = (days: number) => koreanDateOf(new Date(now + days * day));
        const ownSeeds = requireUser(request)._id === database.gifticonOwnerId ? seeds : [];
        // The ids and voucher numbers come from a seed's position, so inserting or reordering
        // seeds gives existing vouchers other ids. New seeds belong at the end.
        const data = ownSeeds.map(
          ({ status, picture, daysLeft, ...seed }, index): Gifticon => ({
            ...seed,
            _id: stableId(`gifticon ${index}`),
            gifticonId: stableId(`voucher ${index}`),
            cpnStatus: status,
            cpnNum: status === 'PENDING' ? '' : `90012345678${index}`,
            goodsImg: `${request.origin}/pictures/emblems/${picture}.png`,
            createdAt: new Date(now - 20 * day).toISOString(),
            expiryDate: daysLeft === undefined ? undefined : getDateAfter(daysLeft),
            description: '매장 상황에 따라 같은 가격의 다른 상품으로 교환할 수 있습니다.',
          }),
        );
        return { data };
      },
    },
  };
};
