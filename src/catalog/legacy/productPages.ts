import type { Given } from '../../net/given';
import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { ListPage } from '../../ui/lists/useRestList';
import { resize } from '../../ui/resize';

interface Answer {
  data?: LegacyItem[];
  /** Where the next page begins. */
  nextPage?: number | null;
}

const toCard = (item: LegacyItem): LegacyItem => ({
  ...item,
  // Some deals name their products by this alone.
  _id: item._id ?? item.itemId,
  tabIndex: 0,
  mainImageUris: Array.isArray(item.mainImageUris)
    ? item.mainImageUris.map((uri) => resize(uri, 300, 300))
    : [],
});

/** What `useRestList` loads for a list of products, made of the answers that begin at a number. */
export const productPages =
  (load: (start: number) => Promise<Given<Answer> | undefined>) =>
  async (start = 0): Promise<ListPage<LegacyItem> | undefined> => {
    const answer = await load(start);
    return (
      answer && {
        items: (onlyRecords(answer.data) ?? []).map(toCard).filter(({ _id }) => _id),
        next: answer.nextPage || undefined,
      }
    );
  };
