import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';
import { graphql, useFragment } from 'react-relay';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { SafeErrorBoundary } from '../../ui/SafeErrorBoundary';
import type { PurchaseSlot } from '../PurchaseSlot';
import type { ProductDetailScreenBottomBar_Product$key } from './__generated__/ProductDetailScreenBottomBar_Product.graphql';
import { isNewUser } from './isNewUser';
import { ProductDetailScreenDefaultBottomBar } from './ProductDetailScreenDefaultBottomBar';
import {
  ProductDetailScreenInvitedTeamDealBottomBar,
  TeamDealIsOver,
} from './ProductDetailScreenInvitedTeamDealBottomBar';
import { ProductDetailScreenNewUserBottomBar } from './ProductDetailScreenNewUserBottomBar';
import { ViralItemJoinOnceModal } from './ViralItemJoinOnceModal';

/** Stands below the product page while it scrolls. Who buys, and where they came from, decides what it offers. */
export const ProductDetailScreenBottomBar = observer(function ProductDetailScreenBottomBar({
  productRef,
  ...slot
}: PurchaseSlot<ProductDetailScreenBottomBar_Product$key>) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenBottomBar_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        ...ProductDetailScreenDefaultBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenNewUserBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenInvitedTeamDealBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const { teamDealId } = slot.params;
  const { userInfo } = UserStore;
  if (isNewUser(userInfo))
    return <ProductDetailScreenNewUserBottomBar {...slot} productRef={product} />;

  const ordinaryBar = <ProductDetailScreenDefaultBottomBar {...slot} productRef={product} />;
  if (!teamDealId || slot.link.linkInvitorId === userInfo._id) return ordinaryBar;
  return (
    <SafeErrorBoundary fallback={ordinaryBar} key={teamDealId} onError={tellTeamIsMissing}>
      <Suspense>
        <ViralItemJoinOnceModal />
        <ProductDetailScreenInvitedTeamDealBottomBar
          {...slot}
          productRef={product}
          teamDealId={teamDealId}
        />
      </Suspense>
    </SafeErrorBoundary>
  );
});

const tellTeamIsMissing = (error: unknown) =>
  error instanceof TeamDealIsOver ||
  alert(
    '팀구매 참여 오류',
    '해당 팀구매 정보를 불러오는데에 실패했어요! 잠시 후 다시 시도해주세요.',
    [{ text: '확인' }],
  );
