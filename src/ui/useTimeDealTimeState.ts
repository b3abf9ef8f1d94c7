import { rolloverDelayMs } from '../stores/serverClock';
import { hourInKorea } from '../text/hoursInKorea';
import { useServerTimeWhileVisible } from './useServerTime';

/** Returns the hour in Korea. The hour changes a few seconds late, when the backend has the new deals. */
export const useTimeDealTimeState = () =>
  useServerTimeWhileVisible((now) => hourInKorea(now - rolloverDelayMs));
