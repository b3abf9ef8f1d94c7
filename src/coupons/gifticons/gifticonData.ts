import { BackendApis } from '../../net/BackendApis';
import type { GifticonRecord } from '../../net/records/GifticonRecord';

const day = 86_400_000;

function leftDays(expiryDate: string) {
  const [year, month, date] = expiryDate.split('-').map(Number);
  return Math.ceil((new Date(year!, month! - 1, date).getTime() - Date.now()) / day);
}

function recordOf(sent: Record<string, unknown>): GifticonRecord {
  const text = (name: string) => String(sent[name] || '');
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
    byAdmin: sent.byAdmin || '',
    orderId: text('orderId'),
  };
}

/** The user's vouchers: those that can be used, were used, and are over. */
export async function fetchGifticonData() {
  const useable: GifticonRecord[] = [];
  const used: GifticonRecord[] = [];
  const expired: GifticonRecord[] = [];
  const answer = await BackendApis.getGifticonList();
  for (const sent of Array.isArray(answer?.data) ? answer.data : []) {
    const record = recordOf(sent as unknown as Record<string, unknown>);
    if (['ACTIVE', 'PENDING'].includes(record.status)) {
      record.leftDay = leftDays(record.expiryDate);
      if (record.leftDay < 0) expired.push({ ...record, status: 'INACTIVE' });
      else useable.push(record);
    } else if (record.status === 'INACTIVE') expired.push(record);
    else if (record.status === 'USED') used.push(record);
  }
  return { useable, used, expired };
}
