/*
 * Fetches the user's vouchers and sorts them into useable, used and expired ones. The response
 * passes through `onlyRecords`, then each raw object becomes a `GifticonRecord` with its text
 * fields filled in. The days left are calculated against the server's clock, and they can move an
 * active voucher to the expired group.
 */
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { GifticonRecord } from '../../net/records/GifticonRecord';
import { serverNow } from '../../stores/serverClock';
import { toKoreanTime } from '../../text/toKoreanTime';

const dayMs = 86_400_000;

/**
 * Rounds up, so a voucher that ended 10 hours ago gives -0, which isn't below 0 and still counts
 * as the last day. From 24 hours on, the result is -1 or less.
 */
const calculateLeftDay = (expiryDate: string) =>
  Math.ceil((toKoreanTime(expiryDate).valueOf() - serverNow()) / dayMs);

function toGifticonRecord(rawRecord: Record<string, unknown>): GifticonRecord {
  // Missing, `null` and other falsy values become an empty string instead of "undefined" or
  // "null".
  const text = (name: string) => String(rawRecord[name] || '');
  return {
    id: text('_id'),
    source: text('source'),
    description: text('description'),
    createdAt: text('createdAt') || null,
    expiryDate: text('expiryDate'),
    leftDay: 0,
    status: text('cpnStatus'),
    cpnNum: text('cpnNum'),
    couponNumber: text('cpnNum'),
    brand: text('brand'),
    gifticonId: text('gifticonId'),
    goodsName: text('goodsName'),
    goodsImg: text('goodsImg'),
    byAdmin: rawRecord.byAdmin || '',
    orderId: text('orderId'),
  };
}

function classifyGifticons(data: readonly object[]) {
  const useable: GifticonRecord[] = [];
  const used: GifticonRecord[] = [];
  const expired: GifticonRecord[] = [];
  for (const rawRecord of data) {
    const record = toGifticonRecord(rawRecord as Record<string, unknown>);
    // A record with a status other than these four lands in no group.
    if (['ACTIVE', 'PENDING'].includes(record.status)) {
      record.leftDay = calculateLeftDay(record.expiryDate);
      // `NaN` isn't below 0, so a voucher without a readable expiry date stays useable, and
      // `showDeadLine` has a text for it.
      if (record.leftDay < 0) expired.push({ ...record, status: 'INACTIVE' });
      else useable.push(record);
    } else if (record.status === 'INACTIVE') expired.push(record);
    else if (record.status === 'USED') used.push(record);
  }
  return { useable, used, expired };
}

/** Returns `undefined` if the request fails. */
export async function fetchGifticonData() {
  const data = onlyRecords((await BackendApis.getGifticonList())?.data);
  return data && classifyGifticons(data);
}
