import type { LegacyItem } from '../../net/records/LegacyItem';
import type { ArrivalBadgeType } from '../cards/badges';

/** How soon a product of an older list comes. */
export function arrivalOf({
  characteristicItem,
  shippingInfo,
}: LegacyItem): ArrivalBadgeType | undefined {
  if (characteristicItem?.isBaroArrive) return 'BARO_ARRIVE';
  return shippingInfo?.todayDeparture?.isTodayDepartureItem ? 'TODAY_DEPARTURE' : undefined;
}
