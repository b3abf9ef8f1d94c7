import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { entryPointOf } from '../navigation/entryPoint';
import { BundledPicture } from '../platform/BundledPicture';
import { ItemStore } from '../stores/ItemStore';
import { ScrollToTopButton } from '../ui/ScrollToTopButton';
import { startPictures } from '../ui/startPictures';
import { PurchaseRewardNotice, usePurchaseRewardNotice } from './PurchaseRewardNotice';
import { RewardBadge } from './RewardBadge';

interface Props {
  onPressScrollToTop: () => void;
  showScrollToTopButton: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  appendTop?: ReactNode;
}

/** Adds the lottery's badge above the button if the lottery rewards purchases from this list. */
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
