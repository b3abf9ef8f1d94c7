import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { entryPointOf } from '../navigation/entryPoint';
import { BundledPicture } from '../platform/BundledPicture';
import { ItemStore } from '../stores/ItemStore';
import { ScrollToTopButton } from '../ui/buttons/ScrollToTopButton';
import { startPictures } from '../ui/pictures/startPictures';
import { PurchaseRewardNotice, usePurchaseRewardNotice } from './PurchaseRewardNotice';
import { RewardBadge } from './RewardBadge';

interface Props {
  onPressScrollToTop: () => void;
  showScrollToTopButton: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  appendTop?: ReactNode;
}

/**
 * Scroll-to-top button. If the user came from the lottery, a badge above the button promises a reward for purchases.
 */
export const ScrollToTopButtonWithPurchaseRewardGuide = observer(
  function ScrollToTopButtonWithPurchaseRewardGuide({
    onPressScrollToTop,
    showScrollToTopButton,
    containerStyle,
    appendTop,
  }: Props) {
    const isLottery = entryPointOf(ItemStore.journeyBlock).service === 'Lokri';
    const notice = usePurchaseRewardNotice();
    return (
      <>
        <ScrollToTopButton
          appendTop={
            <>
              {appendTop}
              {isLottery && (
                <RewardBadge onPress={notice.show} style={Boolean(appendTop) && styles.belowOthers}>
                  <BundledPicture source={startPictures.LokriIndicateIcon} style={styles.mark} />
                </RewardBadge>
              )}
            </>
          }
          containerStyle={containerStyle}
          disabled={!showScrollToTopButton}
          onPress={onPressScrollToTop}
        />
        {notice.isShown && <PurchaseRewardNotice onPress={notice.hide} />}
      </>
    );
  },
);

const styles = StyleSheet.create({
  belowOthers: { marginTop: 8 },
  mark: { width: 50, height: 50 },
});
