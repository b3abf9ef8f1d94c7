/*
 * Shows a product's default arrival day as one line, with the day in bold and plain text after it.
 * The day is formatted against the server's current time, not the device clock.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { serverNow } from '../../stores/serverClock';
import { formatArrivalDay } from '../../text/formatArrivalDay';
import type { DefaultArriveShippingDay_LegacyProductShipping$key } from './__generated__/DefaultArriveShippingDay_LegacyProductShipping.graphql';
import { ArrivalLine } from './ArrivalLine';

export const DefaultArriveShippingDay = observer(function DefaultArriveShippingDay({
  legacyProductShippingRef,
}: {
  legacyProductShippingRef: DefaultArriveShippingDay_LegacyProductShipping$key;
}) {
  const { defaultArrivedDay } = useFragment(
    graphql`
      fragment DefaultArriveShippingDay_LegacyProductShipping on LegacyProductShipping {
        defaultArrivedDay
      }
    `,
    legacyProductShippingRef,
  );
  // A missing day renders nothing, so `formatArrivalDay` only gets a truthy value.
  if (!defaultArrivedDay) return null;
  return (
    <ArrivalLine
      texts={[{ bold: formatArrivalDay(defaultArrivedDay, serverNow()) }, { plain: '도착 예상' }]}
    />
  );
});
