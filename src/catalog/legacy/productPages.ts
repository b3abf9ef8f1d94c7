import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { ListPage } from '../../ui/lists/useRestList';
import { resize } from '../../ui/resize';

interface Answer {
  status?: number;
  data?: LegacyItem[];
  /** Where the next page begins. */
  nextPage?: number | null;
}

const successes = [200, 2000];

const toCard = (item: LegacyItem): LegacyItem => ({
  ...item,
  tabIndex: 0,
  mainImageUris: Array.isArray(item.mainImageUris)
    ? item.mainImageUris.map((uri) => resize(uri, 300, 300))
    : [],
});

/** What `useRestList` loads for a list of products, made of the answers that begin at a number. */
export const productPages =
  (load: (start: number) => Promise<Answer | undefined>) =>
  async (start = 0): Promise<ListPage<LegacyItem> | undefined> => {
    const answer = await load(start);
    if (!answer || !successes.includes(answer.status ?? 0)) return undefined;
    return {
      items: (onlyRecords(answer.data, '_id') ?? []).map(toCard),
      next: answer.nextPage || undefined,
    };
  };
