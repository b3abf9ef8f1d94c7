/*
 * Looks up deals for given products by `itemIndex` and attaches each deal to the product with the
 * same `_id`. Products without a deal keep their data. One function changes the items it gets, the
 * other returns copies.
 */
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { hourInKorea } from '../../text/hoursInKorea';
import { ensureArray } from '../ensureArray';
import { serverNow } from '../serverClock';

const indicesOf = (items: LegacyItem[]) =>
  items.map(({ itemIndex }) => Number.parseInt(String(itemIndex), 10));

/**
 * IDs become strings, so that a number and its text form match. If an ID occurs twice, the last
 * deal wins.
 */
const byId = (deals?: LegacyItem[]) =>
  new Map(ensureArray(onlyRecords(deals)).map((deal) => [String(deal._id), deal]));

/** Changes the items in place. */
export async function attachTimeDealData(items: LegacyItem[] = []): Promise<LegacyItem[]> {
  const hour = hourInKorea(serverNow());
  // Deals are requested from 7:00 to 22:59 Korean time by the server's clock; at hour 23 or 6 the
  // items return unchanged.
  if (!items.length || hour < 7 || hour > 22) return items;
  const response = await BackendApis.getTimeDealItems(
    'timeDeal',
    0,
    false,
    -1,
    0,
    indicesOf(items),
  );
  const deals = byId(response?.data);
  for (const item of items) {
    const timeDealItemInfo = deals.get(String(item._id));
    if (timeDealItemInfo) Object.assign(item, { timeDealItemInfo, attachedDealType: 'timeDeal' });
  }
  return items;
}

export async function attachDealItemsV3Data({
  itemInfos = [],
  dealType,
}: {
  itemInfos?: LegacyItem[];
  dealType: string;
}): Promise<LegacyItem[]> {
  if (!itemInfos.length) return [];
  const response = await BackendApis.getDealItemsV3(dealType, 0, null, indicesOf(itemInfos));
  const deals = byId(response?.data);
  // For example, "timeDeal" gives the field `timeDealItemInfo`.
  const fieldName =
    dealType === 'mainBanner_newYear2025' ? 'mainBannerItemInfo' : `${dealType}ItemInfo`;
  return itemInfos.map((item) => {
    const deal = deals.get(String(item._id));
    return deal ? { ...item, [fieldName]: deal, attachedDealType: dealType } : item;
  });
}
