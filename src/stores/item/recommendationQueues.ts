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
const queueOf = (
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
  const queue = queueOf(level, categoryId, higherCategoryId);
  const isWholeMedium = queue[0] !== level;
  const answer = await (isWholeMedium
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
  if (answer?.status !== 2000 || !answer.data?.length) return;
  if (!isWholeMedium) resetAlreadyViewedItemIndices(...queue);
  setRemainingNormalItemIndices(...queue, answer.data);
}

type AdEntry = Extract<ItemIndex, object>;

/** A list holds entries of one kind: plain numbers, or records that also say whether they are advertising. */
const hasAds = (entries: readonly ItemIndex[] = []): entries is AdEntry[] =>
  typeof entries[0] === 'object' && entries[0].ad >= 0;

const toIndices = (entries: readonly ItemIndex[] = []): (number | string)[] =>
  hasAds(entries) ? entries.map(({ index }) => index) : (entries as (number | string)[]);

/** Products related to the one that the user looked at last, once for each such product. */
async function takeRelated(level: CategoryLevel, categoryId: CategoryId, label: string) {
  const { lastedViewedItemId, lastedFastFeedbackItemId } = itemState;
  if (!lastedViewedItemId || lastedViewedItemId === lastedFastFeedbackItemId) return [];
  itemState.setLastedFastFeedbackItemId(lastedViewedItemId);
  const answer = await BackendApis.getRelatedSkuWithFastFeedback(
    lastedViewedItemId,
    label,
    level,
    categoryId,
  );
  const isForThisList =
    answer?.categoryType === level && String(answer.categoryId) === String(categoryId);
  return (isForThisList && answer.data) || [];
}

/** The queue with the fresh entries in front, in the queue's own kind. */
function withFront(queue: readonly ItemIndex[], fresh: readonly ItemIndex[]): ItemIndex[] {
  if (!hasAds(queue)) return [...new Set([...toIndices(fresh), ...toIndices(queue)])];
  const front = hasAds(fresh) ? fresh : toIndices(fresh).map((index) => ({ ad: 0, index }));
  return [...front, ...queue];
}

/** Hands the next page of a category to a list: 24 products at first, then 12 at a time. */
export async function loadRemainingItem(
  level: CategoryLevel,
  categoryId: CategoryId,
  shownNumber: number,
  higherCategoryId: CategoryId | null = null,
  label = '',
): Promise<LegacyItem[]> {
  const related = await takeRelated(level, categoryId, label);
  const [queueLevel, queueId] = queueOf(level, categoryId, higherCategoryId);
  const queues = itemState.remainingNormalItemIndices[queueLevel];

  if (related.length && queueLevel === level) {
    const viewed = new Set(
      toIndices(itemState.alreadyViewedItemIndices[level][categoryId]).slice(-180),
    );
    const indices = toIndices(related);
    const fresh = related.filter((_entry, position) => !viewed.has(indices[position]!));
    if (fresh.length)
      setRemainingNormalItemIndices(level, categoryId, withFront(queues[queueId] ?? [], fresh));
  }

  const queue = queues[queueId] ?? [];
  const pageSize = shownNumber === 0 ? 24 : 12;
  const page = queue.slice(0, pageSize);
  setRemainingNormalItemIndices(queueLevel, queueId, queue.slice(pageSize));
  setAlreadyViewedItemIndices(queueLevel, queueId, page);

  const answer = await (hasAds(page)
    ? BackendApis.getItemsInfoByItemIndices(page, label, '', '', true)
    : BackendApis.getItemsInfoByItemIndices(
        toIndices(page).map((index) => Number.parseInt(String(index), 10)),
        '',
        '',
        label,
        true,
      ));
  return new DealService(queryClient).attachDealTypes(ensureArray(onlyRecords(answer?.data)));
}
