/*
 * Turns voucher data into the Korean texts and colors that the user sees. Source names go through
 * one lookup table, while the status and the days left are combined into one short label. Dates
 * are formatted in Korean time.
 */
import { toKoreanTime } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';

/** Keys are in lower case, because `findGifticonSource` ignores case. */
const gifticonSources: Record<
  string,
  { name: string; primaryColor: string; secondaryColor: string }
> = {
  grovio: { name: '그로비오', primaryColor: '#5AA31C', secondaryColor: '#E6FAD2' },
  dailycheckin: { name: '출석체크', primaryColor: '#FF717A', secondaryColor: ColorPalette.blush },
  trelunx: { name: '트렐룽', primaryColor: '#DB8B21', secondaryColor: '#FFF6D6' },
  tovka: { name: '토브카', primaryColor: '#FF9737', secondaryColor: '#FFF0E3' },
};

/**
 * Returns `undefined` for an unknown or empty source, so callers need a fallback, as `toKorean`
 * has.
 */
export const findGifticonSource = (source: string) => gifticonSources[source.toLowerCase()];
export const toKorean = (source: string): string => findGifticonSource(source)?.name ?? '주미보';

/** Returns the status of a voucher or the remaining days, such as "D-3". "D-0" is the last valid day. */
export function showDeadLine(status: string, leftDay: number): string {
  // The order matters: a used voucher stays "used" even if its days are negative, and expiry wins
  // over a pending status. With `NaN`, the comparison below is false, so the last line handles it.
  if (status === 'USED') return '사용 완료';
  if (status === 'INACTIVE' || leftDay < 0) return '기간 만료';
  return status === 'PENDING' || Number.isNaN(leftDay) ? '준비 중...' : `D-${leftDay}`;
}

/**
 * Month and day have no leading zero: 2025-03-07 becomes "2025년 3월 7일".
 */
export const formatDateToKorean = (moment: string): string =>
  toKoreanTime(moment).format('YYYY년 M월 D일');
export const expressHyphenDateInKorean = (day: string): string => `${formatDateToKorean(day)}까지`;

/**
 * Joined into one string with a dash before each line, so it fits a single text element.
 */
export const gifticonNotice = [
  '모바일 쿠폰은 발급일부터 유효기간까지 사용할 수 있으며, 유효기간이 지나면 사용하거나 재발급받을 수 없어요.',
  '모바일 쿠폰은 현금으로 환불되지 않아요.',
  '모바일 쿠폰은 다른 사람에게 양도할 수 없어요. 바코드를 게시하거나 노출하면 도용될 수 있으며, 이 경우 회사가 책임지지 않아요.',
  '모바일 쿠폰으로 교환한 포인트와 리워드는 복구되지 않아요.',
  '일부 매장에서는 쿠폰을 사용할 수 없으니, 사용 전에 매장에 확인해 주세요.',
  '모바일 쿠폰은 문자나 카카오톡으로 발송되지 않아요.',
  '문제가 생기면 주미보 고객센터 또는 발행사(센드비) 고객센터로 문의해 주세요.',
]
  .map((line) => `- ${line}`)
  .join('\n');
