import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { PagedList } from './PagedList';

/**
 * Retries a failed list whenever its screen is focused. Use it for tabs, because they stay mounted and don't load their
 * lists again.
 */
export function useRetryOnFocus(list: PagedList<unknown>) {
  const latestList = useRef(list);
  latestList.current = list;
  useFocusEffect(
    useCallback(() => {
      if (latestList.current.state === 'failed') latestList.current.retry();
    }, []),
  );
}
