/*
 * Reads a seller through Relay and reshapes it into the seller record of an order. A missing
 * seller yields null, and optional fields the seller lacks become null rather than undefined.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import type { SellerInfo } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import type { useGetLegacyProductSeller_Seller$key } from './__generated__/useGetLegacyProductSeller_Seller.graphql';

export function useGetLegacyProductSeller(
  sellerRef: useGetLegacyProductSeller_Seller$key | null | undefined,
): SellerInfo | null {
  // Hooks must run on every render, so a product without a seller passes null here instead of
  // skipping the call; Relay then returns null.
  const seller = useFragment(
    graphql`
      fragment useGetLegacyProductSeller_Seller on Seller {
        _id
        address
        businessRegistrationNumber
        contactNumber
        createdAt
        email
        goodService
        mailOrderBusinessNumber
        displayName
      }
    `,
    sellerRef ?? null,
  );
  // Keeps the same object while `seller` is unchanged, which `useOrderItemFacts` needs for its own
  // memo.
  return useMemo(
    () =>
      seller
        ? {
            _id: seller._id,
            address: seller.address ?? null,
            businessRegistrationNumber: seller.businessRegistrationNumber ?? null,
            contactNumber: seller.contactNumber ?? null,
            // Unlike `toISOString`, `toJSON` doesn't throw on an invalid date.
            createdAt: new Date(toEpochMs(seller.createdAt)).toJSON(),
            email: seller.email ?? null,
            goodService: seller.goodService ?? null,
            mailOrderBusinessNumber: seller.mailOrderBusinessNumber ?? null,
            sellerDisplayName: seller.displayName ?? null,
            sellerId: seller._id,
            sellerType: null,
          }
        : null,
    [seller],
  );
}
