import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useEffect, useRef } from 'react';
import { graphql, useFragment } from 'react-relay';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { SafeErrorBoundary } from '../../ui/screens/SafeErrorBoundary';
import { FetchKeyProvider } from '../../ui/screens/SectionBoundary';
import { UnthrottledSuspense } from '../../ui/screens/UnthrottledSuspense';
import { BrandWeekModule } from '../brandWeek/BrandWeekModule';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenBottomBar_Product$key } from './__generated__/ProductDetailScreenBottomBar_Product.graphql';
import { isNewUser } from './isNewUser';
import { ProductDetailScreenCashbackBottomBar } from './ProductDetailScreenCashbackBottomBar';
import { ProductDetailScreenDefaultBottomBar } from './ProductDetailScreenDefaultBottomBar';
import { ProductDetailScreenGrovioProductBottomBar } from './ProductDetailScreenGrovioProductBottomBar';
import {
  ProductDetailScreenInvitedTeamDealBottomBar,
  TeamDealEndedError,
} from './ProductDetailScreenInvitedTeamDealBottomBar';
import { ProductDetailScreenNewUserBottomBar } from './ProductDetailScreenNewUserBottomBar';
import { ProductDetailScreenTenMinDealBottomBar } from './ProductDetailScreenTenMinDealBottomBar';
import { selectPurchaseBar } from './selectPurchaseBar';
import { ViralItemJoinOnceModal } from './ViralItemJoinOnceModal';

export const ProductDetailScreenBottomBar = observer(function ProductDetailScreenBottomBar({
  productRef,
  ...sectionProps
}: PurchaseSectionProps<ProductDetailScreenBottomBar_Product$key>) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenBottomBar_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        characteristic {
          isGrovioItem
        }
        deal(dealType: $dealType, useFallback: $useFallback) {
          type
        }
        ...BrandWeekProductDetailScreenBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenGrovioProductBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenCashbackBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenTenMinDealBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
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
  const { params } = sectionProps;
  const { teamDealId, cpmAdSetId } = params;
  const teamBoundary = useRef<SafeErrorBoundary>(null);
  // The page gets new params if the user taps a friend's link again. The reset reloads a team that failed to load or had
  // ended.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for new params
  useEffect(() => teamBoundary.current?.reset(), [params]);
  const bar = { ...sectionProps, productRef: product };
  const kind = selectPurchaseBar({
    params,
    isGrovioItem: product.characteristic?.isGrovioItem,
    isNewUser: computed(() => isNewUser(UserStore.userInfo)).get(),
    isInvited: Boolean(teamDealId) && sectionProps.link.linkInvitorId !== UserStore.userId,
    dealType: product.deal?.type,
  });
  switch (kind) {
    case 'brandWeek':
      return <BrandWeekModule.ProductDetailScreenBottomBar {...bar} />;
    case 'harvest':
      return <ProductDetailScreenGrovioProductBottomBar {...bar} />;
    case 'newUser':
      return <ProductDetailScreenNewUserBottomBar {...bar} />;
    case 'cashback':
      return <ProductDetailScreenCashbackBottomBar {...bar} />;
    case 'tenMinDeal':
      return <ProductDetailScreenTenMinDealBottomBar {...bar} />;
    case 'cpmAd':
      return <ProductDetailScreenCPMAdBottomBar {...bar} />;
    case 'ordinary':
      return <ProductDetailScreenDefaultBottomBar {...bar} />;
    case 'invited':
      return (
        <SafeErrorBoundary
          fallback={
            cpmAdSetId ? (
              <ProductDetailScreenCPMAdBottomBar {...bar} />
            ) : (
              <ProductDetailScreenDefaultBottomBar {...bar} />
            )
          }
          key={teamDealId}
          onError={showTeamError}
          ref={teamBoundary}
        >
          <FetchKeyProvider>
            <UnthrottledSuspense>
              <ViralItemJoinOnceModal />
              <ProductDetailScreenInvitedTeamDealBottomBar {...bar} teamDealId={teamDealId ?? ''} />
            </UnthrottledSuspense>
          </FetchKeyProvider>
        </SafeErrorBoundary>
      );
  }
});

const cpmAd = { single: 'cpmAdSingle', team: 'cpmAdTeam' } as const;

/** The purchase bar for products opened with a `cpmAdSetId`. */
const ProductDetailScreenCPMAdBottomBar = (
  bar: ComponentProps<typeof ProductDetailScreenDefaultBottomBar>,
) => <ProductDetailScreenDefaultBottomBar {...bar} entryKinds={cpmAd} />;

const showTeamError = (error: unknown) =>
  error instanceof TeamDealEndedError ||
  alert(
    '팀구매 참여 오류',
    '해당 팀구매 정보를 불러오는데에 실패했어요! 잠시 후 다시 시도해주세요.',
  );
