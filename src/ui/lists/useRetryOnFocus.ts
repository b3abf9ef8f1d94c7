import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { PagedList } from './PagedList';

/** For tabs, which stay mounted and wouldn't load a failed list again. */
export function useRetryOnFocus(list: PagedList<unknown>) {
  const latestList = useRef(list);
  latestList.current = list;
  useFocusEffect(
    useCallback(() => {
      if (latestList.current.state === 'failed') latestList.current.retry();
    }, []),
  );
}
