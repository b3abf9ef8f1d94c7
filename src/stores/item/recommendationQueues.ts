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

export function setRemainingNormalItemIndices(
  level: CategoryLevel,
  categoryId: CategoryId,
  entries: ItemIndex[],
) {
  runInAction(() => {
    itemState.remainingNormalItemIndices[level][categoryId] = entries;
  });
}

/** Adds to what a list has shown. */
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

/** "All small categories" means the medium category above them. */
const resolveQueue = (
  level: CategoryLevel,
  categoryId: CategoryId,
  higherCategoryId: CategoryId | null,
): [CategoryLevel, CategoryId] =>
  level === 'small' && categoryId === 'total'
    ? ['medium', String(higherCategoryId)]
    : [level, categoryId];

/** Fills the queue of a category with what the recommendation service thinks of for this user. */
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

type AdEntry = Extract<ItemIndex, object>;

/** A list holds entries of one kind: plain numbers, or records that also say whether they are advertising. */
const hasAds = (entries: readonly ItemIndex[] = []): entries is AdEntry[] =>
  typeof entries[0] === 'object' && entries[0].ad >= 0;

const toIndices = (entries: readonly ItemIndex[] = []): (number | string)[] =>
  hasAds(entries) ? entries.map(({ index }) => index) : (entries as (number | string)[]);

/** Products related to the one that the user looked at last, once for each such product. */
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

/** The queue with the fresh entries in front, in the queue's own kind. */
function prependToQueue(
  queue: readonly ItemIndex[],
  newEntries: readonly ItemIndex[],
): ItemIndex[] {
  if (!hasAds(queue)) return [...new Set([...toIndices(newEntries), ...toIndices(queue)])];
  const front = hasAds(newEntries)
    ? newEntries
    : toIndices(newEntries).map((index) => ({ ad: 0, index }));
  return [...front, ...queue];
}

/** Hands the next page of a category to a list: 24 products at first, then 12 at a time. */
export async function loadRemainingItem(
  level: CategoryLevel,
  categoryId: CategoryId,
  shownCount: number,
  higherCategoryId: CategoryId | null = null,
  label = '',
): Promise<LegacyItem[]> {
  const related = await fetchRelated(level, categoryId, label);
  const [queueLevel, queueId] = resolveQueue(level, categoryId, higherCategoryId);
  const queues = itemState.remainingNormalItemIndices[queueLevel];

  if (related.length && queueLevel === level) {
    const viewed = new Set(
      toIndices(itemState.alreadyViewedItemIndices[level][categoryId]).slice(-180),
    );
    const indices = toIndices(related);
    const newEntries = related.filter((_entry, position) => !viewed.has(indices[position]!));
    if (newEntries.length)
      setRemainingNormalItemIndices(
        level,
        categoryId,
        prependToQueue(queues[queueId] ?? [], newEntries),
      );
  }

  const queue = queues[queueId] ?? [];
  const pageSize = shownCount === 0 ? 24 : 12;
  const page = queue.slice(0, pageSize);
  setRemainingNormalItemIndices(queueLevel, queueId, queue.slice(pageSize));
  setAlreadyViewedItemIndices(queueLevel, queueId, page);

  const response = await (hasAds(page)
    ? BackendApis.getItemsInfoByItemIndices(page, label, '', '', true)
    : BackendApis.getItemsInfoByItemIndices(
        toIndices(page).map((index) => Number.parseInt(String(index), 10)),
        '',
        '',
        label,
        true,
      ));
  return new DealService(queryClient).attachDealTypes(ensureArray(onlyRecords(response?.data)));
}
