import { rolloverDelayMs } from '../stores/serverClock';
import { hourInKorea } from '../text/hoursInKorea';
import { useServerTime } from './useServerTime';

/** Returns the hour in Korea. The hour changes a few seconds late, when the backend has the new deals. */
export const useTimeDealTimeState = () =>
  useServerTime((now) => hourInKorea(now - rolloverDelayMs));
