import { onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { useRestList } from '../ui/lists/useRestList';

const pageSize = 32;

export const useCheckInRewardHistory = <Entry extends object>(
  /** A field that every valid entry has. */
  name: keyof Entry & string,
  load: (loadedCount: number) => Promise<ServiceResponse<Entry[]> | undefined>,
) =>
  useRestList({
    queryKey: ['checkInHistory', name],
    // Not cached, because another user may have signed in.
    gcTime: 0,
    load: async (start = 0) => {
      const response = await load(start);
      const entries = response?.status === 200 ? onlyRecords(response.data ?? [], name) : undefined;
      const size = response?.data?.length ?? 0;
      return (
        entries && {
          // The backend sends no ids.
          items: entries.map((entry, index) => ({ ...entry, _id: `${start + index}` })),
          next: size < pageSize ? undefined : start + size,
        }
      );
    },
  });
