import { rolloverDelayMs } from '../../stores/serverClock';
import { hourInKorea } from '../../text/hoursInKorea';
import { useServerTime } from '../../ui/useServerTime';

/** Returns the hour in Korea, with a short delay. An earlier request could still return the old deals. */
export const useTimeDealTimeState = () =>
  useServerTime((now) => hourInKorea(now - rolloverDelayMs));
