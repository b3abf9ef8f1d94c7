import { useEffect } from 'react';
import { announce } from '../platform/announce';
import { useIsInFront } from './useIsInFront';

/** Tells a listener what has come of the waiting, unless they have gone on to another screen or tab. */
export function useSpokenNews(news: string | false) {
  const isInFront = useIsInFront();
  useEffect(() => {
    if (news && isInFront()) announce(news);
  }, [news, isInFront]);
}
