import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { ItemIndex } from '../../net/endpoints/recommendations';
import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { DealService } from '../DealService';
import { ensureArray } from '../ensureArray';
import { queryClient } from '../queryClient';
import { type CategoryLevel, itemState } from './itemState';

type CategoryId = number | string;

/**
 * An entry that also says whether the product is advertised. A queue contains either only such entries or only plain
 * indices.
 */
type AdEntry = Extract<ItemIndex, object>;
const isAdEntry = (entry?: ItemIndex): entry is AdEntry => typeof entry === 'object';
const toIndex = (entry: ItemIndex) => (isAdEntry(entry) ? entry.index : entry);
const toAdEntry = (entry: ItemIndex) => (isAdEntry(entry) ? entry : { ad: 0, index: entry });

export function setRemainingNormalItemIndices(
  level: CategoryLevel,
  categoryId: CategoryId,
  entries: ItemIndex[],
) {
  runInAction(() => {
    itemState.remainingNormalItemIndices[level][categoryId] = entries;
  });
}

/** Adds entries to those that a list has shown. */
export function setAlreadyViewedItemIndices(
  level: CategoryLevel,
  categoryId: CategoryId,
  entries: ItemIndex[],
) {
  runInAction(() => {
    const viewed = itemState.alreadyViewedItemIndices[level];
    viewed[categoryId] = [...(viewed[categoryId] ?? []), ...entries];
  });
}

export function resetAlreadyViewedItemIndices(level: CategoryLevel, categoryId: CategoryId) {
  runInAction(() => {
    itemState.alreadyViewedItemIndices[level][categoryId] = [];
  });
}

/**
 * Returns the queue to use. If `level` is "small", the category "total" means the whole medium category
 * `higherCategoryId`.
 */
const resolveQueue = (
  level: CategoryLevel,
  categoryId: CategoryId,
  higherCategoryId: CategoryId | null,
): [CategoryLevel, CategoryId] =>
  level === 'small' && categoryId === 'total'
    ? ['medium', String(higherCategoryId)]
    : [level, categoryId];

/** Fills a category's queue with recommendations for the user. */
export async function initializeRecommendItemIndices(
  level: CategoryLevel,
  categoryId: CategoryId,
  higherCategoryId: CategoryId | null = null,
  enteringComponent = '',
  isFrom = '',
  initialComponent = '',
  journeyBlock = '',
  adType: string | null = null,
  viewedItemIds: string[] = [],
) {
  const labels = [
    enteringComponent,
    isFrom,
    initialComponent,
    journeyBlock || itemState.journeyBlock,
  ] as const;
  const queue = resolveQueue(level, categoryId, higherCategoryId);
  const isWholeMedium = queue[0] !== level;
  const response = await (isWholeMedium
    ? BackendApis.getRecommendSkusFromRecServer(-1, higherCategoryId, ...labels, false)
    : BackendApis.getRecommendSkusFromRecServer(
        categoryId === 'total' ? null : categoryId,
        null,
        ...labels,
        false,
        undefined,
        adType,
        viewedItemIds,
      ));
  if (response?.status !== 2000 || !response.data?.length) return;
  if (!isWholeMedium) resetAlreadyViewedItemIndices(...queue);
  setRemainingNormalItemIndices(...queue, response.data);
}

/**
 * Returns the next page of a category's products, 24 for the first page and then 12 at a time. Products related to the
 * one that the user viewed last come first.
 */
export async function loadRemainingItem(
  level: CategoryLevel,
  categoryId: CategoryId,
  shownCount: number,
  higherCategoryId: CategoryId | null = null,
  label = '',
): Promise<LegacyItem[]> {
  const related = await fetchRelated(level, categoryId, label);
  const queue = resolveQueue(level, categoryId, higherCategoryId);
  if (queue[0] === level) prependUnseen(level, categoryId, related);
  const page = takeFromQueue(...queue, shownCount === 0 ? 24 : 12);
  const response = await (isAdEntry(page[0])
    ? BackendApis.getItemsInfoByItemIndices(page, label)
    : BackendApis.getItemsInfoByItemIndices(
        page.map((index) => Number.parseInt(String(index), 10)),
        '',
        '',
        label,
      ));
  return new DealService(queryClient).attachDealTypes(ensureArray(onlyRecords(response?.data)));
}

/** Loads products related to the one that the user viewed last. Sends only one request for each viewed product. */
async function fetchRelated(level: CategoryLevel, categoryId: CategoryId, label: string) {
  const { lastedViewedItemId, lastedFastFeedbackItemId } = itemState;
  if (!lastedViewedItemId || lastedViewedItemId === lastedFastFeedbackItemId) return [];
  itemState.setLastedFastFeedbackItemId(lastedViewedItemId);
  const response = await BackendApis.getRelatedSkuWithFastFeedback(
    lastedViewedItemId,
    label,
    level,
    categoryId,
  );
  const isForThisList =
    response?.categoryType === level && String(response.categoryId) === String(categoryId);
  return (isForThisList && response.data) || [];
}

/** Adds entries at the start of the queue, except those that are among the last 180 shown. */
function prependUnseen(level: CategoryLevel, categoryId: CategoryId, entries: ItemIndex[]) {
  const viewed = (itemState.alreadyViewedItemIndices[level][categoryId] ?? []).slice(-180);
  const viewedIndices = new Set(viewed.map(toIndex));
  const unseen = entries.filter((entry) => !viewedIndices.has(toIndex(entry)));
  if (!unseen.length) return;
  const queue = itemState.remainingNormalItemIndices[level][categoryId] ?? [];
  setRemainingNormalItemIndices(
    level,
    categoryId,
    isAdEntry(queue[0])
      ? [...unseen.map(toAdEntry), ...queue]
      : [...new Set([...unseen.map(toIndex), ...queue])],
  );
}

/** Removes the first entries from the queue, records them as shown, and returns them. */
function takeFromQueue(level: CategoryLevel, categoryId: CategoryId, count: number) {
  const queue = itemState.remainingNormalItemIndices[level][categoryId] ?? [];
  const page = queue.slice(0, count);
  setRemainingNormalItemIndices(level, categoryId, queue.slice(count));
  setAlreadyViewedItemIndices(level, categoryId, page);
  return page;
}
