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

/** Tells the backend how the visit in front ended. Whatever leads away from the page has named the way before. */
function recordLeaving(leftType: string | null) {
  if (ItemStore.visitId) BackendApis.setUserItemVisit(ItemStore.visitId, leftType);
}

/**
 * Tells the backend of each visit of the page and of its end, and holds the id of the present one for orders: null until
 * the backend has answered. A buyer who returns from a screen that the page has opened is still on the same visit.
 */
export function useProductDetailImpression(
  productId: string,
  params: ProductDetailScreenParams,
): RefObject<string | null> {
  const visitId = useRef<string | null>(null);
  // How the buyer came here stays true, whatever happens to the batch and to the route later.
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
      // A late answer must not hide the visit of the product that was opened since.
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
      // Also when the back key takes the page away, of which the navigation library tells no page that is gone.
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
        // Asked on the way out: on the way back others have taken the mark away already.
        if (state !== 'active') isPickingOrPaying = UserStore.isBackgroundForNecessaryUtils;
        if (state !== 'active' || isPickingOrPaying) recordLeaving('goBackground');
        else recordVisit(true);
      });
    }, [recordVisit]),
  );

  return visitId;
}
