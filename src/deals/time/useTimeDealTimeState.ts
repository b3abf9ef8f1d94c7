import { rolloverDelayMs } from '../../stores/serverClock';
import { hourInKorea } from '../../text/hoursInKorea';
import { useServerTime } from '../../ui/useServerTime';

/**
 * Returns the current hour in Korea. Changes a few seconds late, so that the backend already returns the deals of the new
 * hour.
 */
export const useTimeDealTimeState = () =>
  useServerTime((now) => hourInKorea(now - rolloverDelayMs));
