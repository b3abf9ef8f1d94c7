import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { PagedList } from './PagedList';

/** Retries a failed list when the screen is focused. Tabs stay mounted, so they wouldn't load the list again. */
export function useRetryOnFocus(list: PagedList<unknown>) {
  const latestList = useRef(list);
  latestList.current = list;
  useFocusEffect(
    useCallback(() => {
      if (latestList.current.state === 'failed') latestList.current.retry();
    }, []),
  );
}
