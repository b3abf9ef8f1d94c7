import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { PagedList } from './PagedList';

/**
 * Asks again each time that the screen is opened after a failure. A tab stays where it is: nothing else would ask once
 * more for what did not come.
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
