import { onlyRecords } from '../net/onlyRecords';
import type { ServiceResponse } from '../net/service';
import { useRestList } from '../ui/lists/useRestList';

const pageSize = 32;

/** The pages of a history, each asked for by the number of entries before it. */
export const useCheckInHistory = <Entry extends object>(
  /** What each entry tells. */
  name: keyof Entry & string,
  load: (loaded: number) => Promise<ServiceResponse<Entry[]> | undefined>,
) =>
  useRestList({
    queryKey: ['checkInHistory', name],
    // Another visit, and perhaps another buyer.
    gcTime: 0,
    load: async (start = 0) => {
      const answer = await load(start);
      const entries = answer?.status === 200 ? onlyRecords(answer.data ?? [], name) : undefined;
      const size = answer?.data?.length ?? 0;
      return (
        entries && {
          // They have no names of their own.
          items: entries.map((entry, place) => ({ ...entry, _id: `${start + place}` })),
          next: size < pageSize ? undefined : start + size,
        }
      );
    },
  });
