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

/** Appends the entries, despite the name. */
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

const resolveQueue = (
  level: CategoryLevel,
  categoryId: CategoryId,
  higherCategoryId: CategoryId | null,
): [CategoryLevel, CategoryId] =>
  level === 'small' && categoryId === 'total'
    ? ['medium', String(higherCategoryId)]
    : [level, categoryId];

/** Fills a category's queue with recommendations. */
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
 * Returns the next page of a category's products. After the user has viewed a product, related products usually come
 * first.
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

/**
 * Returns the indices of products related to the last viewed product. Skips the request if that product hasn't changed.
 */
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

/** Skips products that were shown recently. */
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

function takeFromQueue(level: CategoryLevel, categoryId: CategoryId, count: number) {
  const queue = itemState.remainingNormalItemIndices[level][categoryId] ?? [];
  const page = queue.slice(0, count);
  setRemainingNormalItemIndices(level, categoryId, queue.slice(count));
  setAlreadyViewedItemIndices(level, categoryId, page);
  return page;
}
