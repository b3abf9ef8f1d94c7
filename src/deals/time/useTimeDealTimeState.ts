import { rolloverDelayMs } from '../../stores/serverClock';
import { hourInKorea } from '../../text/hoursInKorea';
import { useServerTime } from '../../ui/useServerTime';

/** The hour whose deals the server gives. */
export const useTimeDealTimeState = () =>
  useServerTime((now) => hourInKorea(now - rolloverDelayMs));
