/*
 * Connects the purchase buttons of the product page to the cart and checkout. Each render gathers
 * the product's order data and the state of a friend's link; `buy` waits until the stores and the
 * link are ready, writes one cart item from the latest data and then hands over to
 * `handleSetSelectedOption`, which checks it and opens checkout. If the user leaves the page
 * during the wait, nothing is written.
 */
import { when } from 'mobx';
import { useRef, useState } from 'react';
import { graphql, useFragment } from 'react-relay';
import { updateCartInviteDiscounts } from '../../auth/updateCartInviteDiscounts';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { pause } from '../../platform/pause';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { hasEverPurchased } from '../../stores/order/purchaseEligibility';
import { UserStore } from '../../stores/UserStore';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { usePurchase_Product$key } from './__generated__/usePurchase_Product.graphql';
import { checkIsCPMItem } from './checkIsCPMItem';
import { useGetSelectedOptionPrice } from './useGetSelectedOptionPrice';
import { useOrderItemFacts } from './useOrderItemFacts';
import { useSetSelectedOption } from './useSetSelectedOption';
import { factsFromParams, isWaitingForLinkUsageUpload, writeCartItem } from './writeCartItem';

/**
 * Taken from `writeCartItem`, so the two can't drift apart when an entry kind is added.
 */
type OrderEntryKind = Parameters<typeof writeCartItem>[0];

/** `buy` opens checkout. Call this hook in an `observer`. */
export function usePurchase({
  params,
  productRef,
  link,
  visitId,
}: PurchaseSectionProps<usePurchase_Product$key>) {
  const product = useFragment(
    graphql`
      fragment usePurchase_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        _id
        title
        mainImageUris
        isViralItem
        ageLimited
        purchaseLimits
        teamDealThreshold
        seller {
          _id
          pickUpAvailablePostCodes
          ...useGetLegacyProductSeller_Seller
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useGetLegacyOptionsInfo_ProductVariantGroups
        }
        ...useGetLegacyOptionsInfo_Product @arguments(isCPMItem: $isCPMItem)
        ...useGetLegacyShippingInfo_Product
        ...useGetLegacyCharacteristic_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  const facts = useOrderItemFacts(product, isCPMItem);
  const { selectedOptionIndividualPrice, selectedOptionTeamPrice } = useGetSelectedOptionPrice();
  const { handleSetSelectedOption } = useSetSelectedOption();
  const navigation = useAppNavigation();

  // A ref, because the link and the product's data can change while a purchase waits.
  const latestInputs = useRef({ link, facts });
  // Updated on each render; the closure of a waiting `buy` would otherwise keep the values from
  // the moment of the tap.
  latestInputs.current = { link, facts };
  // The ref blocks a second tap at once, whereas the state changes only with the next render and
  // serves the page.
  const isBuyingNow = useRef(false);
  const [isBuying, setIsBuying] = useState(false);

  /** `team` is the id of the team to join, or a function that returns this id. */
  async function buy(
    entryKind: OrderEntryKind,
    team?: string | (() => Promise<string | undefined>),
  ) {
    if (isBuyingNow.current) return;
    isBuyingNow.current = true;
    setIsBuying(true);
    // Waits for the user's orders to load and for `isWaitingForLinkUsageUpload` to clear this
    // entry kind.
    await when(
      () => OrderStore.finishedLoadingUserOrders && !isWaitingForLinkUsageUpload(entryKind),
    );
    // Waits until the app knows whether a friend's link lowers the price.
    while (navigation.isFocused() && !latestInputs.current.link.isLinkCheckDone) await pause(100);
    const teamDealId = typeof team === 'function' ? await team() : team;
    // Asked again after the waits: if the user has left, nothing is written, but the flags below
    // are still reset.
    if (navigation.isFocused()) {
      const { link: receivedLink, facts: currentFacts } = latestInputs.current;
      const { linkInvitorId, invitedOrderId, isInitialTeamDealLinkInvited } = receivedLink;
      // Later spreads win, so product data overrides values from the route's parameters, and the
      // ids of the link and the visit override both.
      writeCartItem(
        entryKind,
        {
          ...factsFromParams(params),
          ...currentFacts,
          ...(entryKind === 'brandWeek' && {
            characteristicItem: { ...currentFacts.characteristicItem, isCartOrder: true },
          }),
          invitorId: linkInvitorId,
          invitedOrderId,
          impressionId: ItemStore.impressionId,
          visitId: visitId.current,
        },
        { teamDealId, isInitialTeamDealLinkInvited },
      );
      // Works on the cart item written above, so it must come after `writeCartItem`. Awaiting it
      // keeps `isBuying` true during its checks.
      await handleSetSelectedOption();
      // Checks again for a discount, because the friend's link may have arrived late.
      if (params.zumivoInvitorId && !isInitialTeamDealLinkInvited && !hasEverPurchased())
        when(() => !UserStore.uploadingUserLinkUsage).then(() => updateCartInviteDiscounts(true));
    }
    isBuyingNow.current = false;
    setIsBuying(false);
  }

  // Until an option is selected, the product's lowest prices are returned, rounded down: 1234.5
  // gives 1234, a missing price 0. A threshold that is missing or 0 becomes 2.
  return {
    buy,
    isBuying,
    singlePrice: selectedOptionIndividualPrice ?? Math.floor(facts.individualPurchasePrice ?? 0),
    teamPrice: selectedOptionTeamPrice ?? Math.floor(facts.teamPurchasePrice ?? 0),
    teamDealThreshold: product.teamDealThreshold || 2,
  };
}
