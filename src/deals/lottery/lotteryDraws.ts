import { serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';

interface Draw {
  /** The first draws have no date, because their results are always visible. */
  announcedAt?: string;
  product: string;
  shipping: string;
  isFirst?: true;
}

const createFirstDraw = (product: string, shipping: string): Draw => ({
  product,
  shipping,
  isFirst: true,
});
const createDraw = (announcedAt: string, product: string, shipping: string): Draw => ({
  announcedAt,
  product,
  shipping,
});

/** Old lotteries. The backend doesn't have their dates and texts. */
const lotteryDraws: Record<string, Draw> = {
  '61b8af34c74c1e324290323a': createFirstDraw(
    '후라이팬 상품에',
    '상품은 20(월)~23일(목)에 출고돼요.',
  ),
  '61b8bcf9c74c1e3242904320': createFirstDraw(
    '고구마 상품에',
    '상품은 20(월)~21일(화)에 출고돼요.',
  ),
  '61b8c019c74c1e32429044ca': createFirstDraw('휴지 상품에', '상품은 20(월)~23일(목)에 출고돼요.'),
  '61b8a1bcb1ad790b5e9355ef': createDraw(
    '2021-12-27T11:02:00Z',
    'Jmw 드라이기',
    '29일(수)~1월 4일(화)',
  ),
  '61c55af2ac0d2522f26e56ce': createDraw(
    '2021-12-27T11:02:00Z',
    '블루베리 상품',
    '28일(화)~1월 4일(화)',
  ),
  '61c822ebf4e1c162f5493009': createDraw(
    '2021-12-28T11:02:00Z',
    'Jmw 드라이기',
    '29일(수)~1월 4일(화)',
  ),
  '61cbca32645f9033aa31df45': createDraw(
    '2021-12-29T09:02:00Z',
    '대용량 헤어끈',
    '30일(목)~1월 4일(화)',
  ),
  '61c7e7414110175e882ec688': createDraw(
    '2021-12-29T11:02:00Z',
    '테팔 후라이팬',
    '30일(목)~1월 5일(수)',
  ),
  '61cd678447f5303f7cfa920e': createDraw(
    '2022-01-01T11:02:00Z',
    '요요쉬 배변패드 소형 50매',
    '3일(월)~5일(수)',
  ),
  '61cd31265892a336ce6f3501': createDraw('2022-01-02T11:02:00Z', '고구마 3kg', '3일(월)~5일(수)'),
  '61d11d8afd1296490a7a8d95': createDraw(
    '2022-01-06T11:02:00Z',
    'JMW 에어비 드라이기',
    '7일(금)~13일(목)',
  ),
  '61d1175a656be94762fc9038': createDraw(
    '2022-01-07T11:02:00Z',
    '테팔 후라이팬 4종 세트',
    '10일(월)~14일(금)',
  ),
};

export const findDraw = (itemId = ''): Draw | undefined =>
  Object.hasOwn(lotteryDraws, itemId) ? lotteryDraws[itemId] : undefined;

export function isAnnounced(itemId: string | undefined, announcedAt = '', now = serverNow()) {
  const knownDraw = findDraw(itemId);
  return (
    knownDraw?.isFirst || [knownDraw?.announcedAt, announcedAt].some((at) => toEpochMs(at) < now)
  );
}

/**
 * Returns whether the lottery was announced after the rule change at noon on 14 January 2022. Since then, the app
 * requests the coupon when the user opens the result.
 */
export const hasNewLotteryRules = (announcedAt = '') =>
  toEpochMs(announcedAt) >= Date.parse('2022-01-14T12:00:00+09:00');
