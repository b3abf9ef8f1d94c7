import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { Success } from '../../net/unwrap';
import type { ListPage } from '../../ui/lists/useRestList';
import { resize } from '../../ui/pictures/resize';

interface PageResponse {
  data?: LegacyItem[];
  /** Start index of the next page. If it is missing, the list ends. */
  nextPage?: number | null;
}

const normalizeItem = (item: LegacyItem): LegacyItem => ({
  ...item,
  // The products of some deals have an `itemId` instead of an `_id`.
  _id: item._id ?? item.itemId,
  tabIndex: 0,
  mainImageUris: Array.isArray(item.mainImageUris)
    ? item.mainImageUris.map((uri) => resize(uri, 300, 300))
    : [],
});

/** Creates the `load` function for `useRestList`. */
export const createProductListPageLoader =
  (load: (start: number) => Promise<Success<PageResponse> | undefined>) =>
  async (start = 0): Promise<ListPage<LegacyItem> | undefined> => {
    const response = await load(start);
    return (
      response && {
        items: (onlyRecords(response.data) ?? []).map(normalizeItem).filter(({ _id }) => _id),
        next: response.nextPage || undefined,
      }
    );
  };
