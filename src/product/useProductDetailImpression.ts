import { useFocusEffect } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { BackendApis } from '../net/BackendApis';
import { onAppStateChange } from '../platform/appState';
import { reportFailure } from '../platform/crashReporter';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';

function reportMissingField(name: string) {
  const message = `itemVisit ${name} missing!!!`;
  ItemStore.setDebuggingAlertInfo(true, message);
  reportFailure(new Error(message));
}

/** `leftType` says how the user left the page. */
function recordLeaving(leftType: string | null) {
  if (ItemStore.visitId) BackendApis.setUserItemVisit(ItemStore.visitId, leftType);
}

/**
 * Records when the user opens and leaves the product. Opening the same product twice in a row counts as one visit.
 * Returns a ref with the visit's id, which is `null` until this page has recorded a visit.
 */
export function useProductDetailImpression(
  productId: string,
  params: ProductDetailScreenParams,
): RefObject<string | null> {
  const visitId = useRef<string | null>(null);
  // Keeps the values of the first render, because `ItemStore` and the route params change later.
  const [{ impressionId, firstParams }] = useState(() => ({
    impressionId: ItemStore.impressionId,
    firstParams: params,
  }));

  const recordVisit = useCallback(
    async (isFromBackground: boolean) => {
      const { itemInfo, isFrom, enteringComponent } = firstParams;
      if (!isFrom && !(isFromBackground && enteringComponent)) reportMissingField('isFrom');
      if (!impressionId) reportMissingField('impressionId');
      const response = await BackendApis.recordUserItemVisit(
        productId,
        impressionId,
        isFrom ?? enteringComponent ?? null,
        isFromBackground ? null : (firstParams.index ?? null),
        isFromBackground || null,
        firstParams.query ?? null,
        firstParams.searchId ?? null,
        ItemStore.journeyBlock,
        (firstParams.initialComponent || enteringComponent) ?? null,
        itemInfo?.recoMeta ?? null,
        itemInfo?.newRecoMeta ?? null,
        itemInfo?.skuCatalogId ?? null,
        itemInfo?.skuCatalogGroupId ?? null,
        itemInfo?.skuId ?? undefined,
      );
      if (response?.status !== 200 || !response.data) return;
      visitId.current = response.data.visitId;
      // A late response must not replace the visit id of a product that was opened later.
      if (ItemStore.lastedViewedItemId === productId) ItemStore.setVisitId(response.data.visitId);
    },
    [productId, impressionId, firstParams],
  );

  useEffect(() => ItemStore.setPreviousIsFrom(firstParams.isFrom ?? null), [firstParams]);

  useFocusEffect(
    useCallback(() => {
      if (ItemStore.lastedViewedItemId !== productId) {
        const { isFrom = '', enteringComponent, query, index, itemInfo } = firstParams;
        recordVisit(false).then(() => {
          ItemStore.recordImpressionItemLingerTimeByIsFrom(isFrom);
          ItemStore.uploadImpressionItems();
        });
        const adInfo = itemInfo?.adInfo;
        if (adInfo?.isAdItem) {
          BackendApis.recordUserAdItemVisit(
            productId,
            isFrom,
            enteringComponent,
            query,
            index,
            adInfo,
          );
        }
        ItemStore.setVisitLeftType(null);
        ItemStore.setLastedViewedItemId(productId);
      }
      // Records the end of the visit in the cleanup function, because there is no `blur` event if the back key closes
      // the page.
      return () => {
        recordLeaving(ItemStore.visitLeftType);
        ItemStore.setVisitLeftType(null);
      };
    }, [productId, firstParams, recordVisit]),
  );

  useFocusEffect(
    useCallback(() => {
      let isPickingOrPaying = false;
      return onAppStateChange((state) => {
        // Reads the flag when the user leaves the app, because `handleAppStateChange` resets the flag on return.
        if (state !== 'active') isPickingOrPaying = UserStore.isBackgroundForNecessaryUtils;
        if (state !== 'active' || isPickingOrPaying) recordLeaving('goBackground');
        else recordVisit(true);
      });
    }, [recordVisit]),
  );

  return visitId;
}
