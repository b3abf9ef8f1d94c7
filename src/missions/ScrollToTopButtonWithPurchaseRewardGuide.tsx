import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { ImageManager } from '../ui/ImageManager';
import { ScrollToTopButton } from '../ui/ScrollToTopButton';
import { Touchable } from '../ui/Touchable';
import { PurchaseRewardNotice, usePurchaseRewardNotice } from './PurchaseRewardNotice';

/** The marks of services that reward a purchase, by what the journey is called. */
const guideIcons = { Lokri: 'LokriIndicateIcon' };

interface Props {
  onPressScrollToTop: () => void;
  showScrollToTopButton: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Stands above the guide. */
  appendTop?: ReactNode;
}

/** The way back to the top, below the mark of the service that rewards what is bought here. */
export const ScrollToTopButtonWithPurchaseRewardGuide = observer(
  function ScrollToTopButtonWithPurchaseRewardGuide({
    onPressScrollToTop,
    showScrollToTopButton,
    containerStyle,
    appendTop,
  }: Props) {
    const journey = ItemStore.journeyBlock ?? '';
    const [, icon] = Object.entries(guideIcons).find(([name]) => journey.includes(name)) ?? [];
    const notice = usePurchaseRewardNotice();
    return (
      <>
        <ScrollToTopButton
          appendTop={
            <>
              {appendTop}
              {icon && (
                <Touchable
                  accessibilityLabel="구매 혜택 안내"
                  activeOpacity={0.8}
                  onPress={notice.show}
                  style={[styles.guide, Boolean(appendTop) && styles.belowOthers]}
                >
                  <ImageManager size={50} source={icon} />
                </Touchable>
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
  guide: { borderRadius: 25, overflow: 'hidden', boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)' },
  belowOthers: { marginTop: 8 },
});
