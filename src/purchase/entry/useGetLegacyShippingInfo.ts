/*
 * Reads the product's shipping terms through Relay and returns them in the structure of an order,
 * where the information about departure today has another name.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import type { useGetLegacyShippingInfo_Product$key } from './__generated__/useGetLegacyShippingInfo_Product.graphql';

export function useGetLegacyShippingInfo({
  productRef,
}: {
  productRef: useGetLegacyShippingInfo_Product$key;
}) {
  const { legacyShipping } = useFragment(
    graphql`
      fragment useGetLegacyShippingInfo_Product on Product {
        legacyShipping {
          freeShipping
          shippingCompany
          shippingDays
          shippingMethod
          shippingFee
          returnFee
          returnFeeInfo
          shippingFeeInfo
          ruralAreaShippingFeeInfo {
            endPostNumber
            ruralAreaName
            shippingFee
            startPostNumber
          }
          todayDepartureInfo {
            isTodayDepartureItem
            irregularClosedDays
            orderFinishDeadline {
              hour
              minute
            }
            regularClosedDays
          }
        }
      }
    `,
    productRef,
  );
  return useMemo(() => {
    // Taking `todayDepartureInfo` out of the rest keeps it from appearing under both names.
    // Without `legacyShipping` the result is still an object, with `todayDeparture` undefined, so
    // callers needn't check for null.
    const { todayDepartureInfo, ...shipping } = legacyShipping ?? {};
    return { ...shipping, todayDeparture: todayDepartureInfo };
  }, [legacyShipping]);
}
