import { onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { useRestList } from '../ui/lists/useRestList';

const pageSize = 32;

/** The pages of a history, each asked for by the number of entries before it. */
export const useCheckInRewardHistory = <Entry extends object>(
  /** What each entry tells. */
  name: keyof Entry & string,
  load: (loadedCount: number) => Promise<ServiceResponse<Entry[]> | undefined>,
) =>
  useRestList({
    queryKey: ['checkInHistory', name],
    // Another visit, and perhaps another buyer.
    gcTime: 0,
    load: async (start = 0) => {
      const response = await load(start);
      const entries = response?.status === 200 ? onlyRecords(response.data ?? [], name) : undefined;
      const size = response?.data?.length ?? 0;
      return (
        entries && {
          // They have no names of their own.
          items: entries.map((entry, index) => ({ ...entry, _id: `${start + index}` })),
          next: size < pageSize ? undefined : start + size,
        }
      );
    },
  });
