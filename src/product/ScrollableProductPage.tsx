import type { FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useRef } from 'react';
import { BrowsingRewardLayer } from '../missions/BrowsingRewardLayer';
import {
  GrovioPurchaseRewardIndicateButtonUI,
  GrovioPurchaseRewardIndicateToast,
} from '../missions/GrovioPurchaseRewardIndicateButton';
import { usePurchaseRewardNotice } from '../missions/PurchaseRewardNotice';
import {
  ScreenBrowsingRewardProvider,
  useScreenBrowsingRewardHandler,
} from '../missions/ScreenBrowsingRewardProvider';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../missions/ScrollToTopButtonWithPurchaseRewardGuide';
import { ItemStore } from '../stores/ItemStore';
import { ProductDetailScreenBodyLayout } from './ProductDetailScreenBodyLayout';
import type { RelatedRow } from './related/useRelatedProducts';
import { useProductDetailScrollToTopHandler } from './useProductDetailScrollToTopHandler';

type LayoutProps = ComponentProps<typeof ProductDetailScreenBodyLayout<RelatedRow>>;

interface Props extends Omit<LayoutProps, 'onScroll' | 'flashListRef'> {
  /** Called on each scroll event while the page is scrolled down by more than 600 points. */
  onScrollDown: () => void;
  buttonBottom: number;
  isRewardedByFarm: boolean;
}

export const ScrollableProductPage = observer(function ScrollableProductPage({
  onScrollDown,
  buttonBottom,
  isRewardedByFarm,
  children,
  ...layout
}: Props) {
  const list = useRef<FlashListRef<RelatedRow>>(null);
  const { showScrollToTopButton, onScroll, handlePressScrollToTop } =
    useProductDetailScrollToTopHandler(list);
  const notice = usePurchaseRewardNotice();
  const isBrowsing = ItemStore.journeyBlock === 'homeBrowsing';
  return (
    <ScreenBrowsingRewardProvider
      disabled={!isBrowsing}
      onScroll={(event) => {
        onScroll(event);
        if (event.nativeEvent.contentOffset.y > 600) onScrollDown();
      }}
    >
      <CountedLayout {...layout} flashListRef={list}>
        <ScrollToTopButtonWithPurchaseRewardGuide
          appendTop={
            isRewardedByFarm && <GrovioPurchaseRewardIndicateButtonUI onPress={notice.show} />
          }
          containerStyle={{ bottom: buttonBottom }}
          onPressScrollToTop={handlePressScrollToTop}
          showScrollToTopButton={showScrollToTopButton}
        />
        {notice.isShown && <GrovioPurchaseRewardIndicateToast onPress={notice.hide} />}
        {children}
        {isBrowsing && <BrowsingRewardLayer />}
      </CountedLayout>
    </ScreenBrowsingRewardProvider>
  );
});

/** A separate component, because `useScreenBrowsingRewardHandler` works only inside the provider. */
function CountedLayout(props: LayoutProps) {
  const { onScroll } = useScreenBrowsingRewardHandler();
  return <ProductDetailScreenBodyLayout {...props} onScroll={onScroll} />;
}
