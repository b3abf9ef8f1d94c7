/*
 * Shows the countdown of the daily scroll mission as a pill with a matching message. The seconds
 * come from the shared reward store, while the caller says whether the user is scrolling and
 * supplies the surrounding layout through `renderWrapper`. The banner only displays the mission
 * and never advances it.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { Text } from '../ui/text/Text';
import { TextAtom } from '../ui/text/TextAtom';
import { useBrowsingRewardStore } from './useBrowsingRewardStore';

interface Props {
  isScrolling?: boolean;
  /** Invites the user to browse the products below the banner. */
  initial?: boolean;
  fullWidth?: boolean;
  /** Wraps the banner. Receives `null` while the mission is disabled. */
  renderWrapper: (banner: ReactNode) => ReactNode;
}

/** Shows how many seconds of browsing are left until the reward. */
export const BrowsingRewardBanner = observer(
  ({ isScrolling = false, initial = false, fullWidth = false, renderWrapper }: Props) => {
    const { enabled, secondsLeftUntilReward } = useBrowsingRewardStore();
    // The wrapper is called even without a banner, so the caller decides whether its own layout
    // stays or disappears.
    if (!enabled) return renderWrapper(null);

    // `initial` takes precedence over `isScrolling`, both for the colors and for the message.
    const isActive = initial || isScrolling;
    const message = () => {
      if (initial) return '아래 상품을 구경해보세요';
      if (!isScrolling) return '스크롤 해야 시간이 줄어요';
      return (
        <>
          구경하면 <Text style={styles.bold}>그로비오 물 30g</Text> 받아요
        </>
      );
    };
    // The seconds are padded to two digits, so 7 becomes '00:07'. The minutes are fixed text, so
    // the display fits values below 60.
    return renderWrapper(
      <View
        style={[styles.pill, isActive ? styles.active : styles.idle, fullWidth && styles.fullWidth]}
      >
        <TextAtom
          color={isActive ? ColorPalette.priceRed : ColorPalette.lightSlate}
          fontWeight="bold"
          text={`00:${String(secondsLeftUntilReward).padStart(2, '0')}\u00a0`}
        />
        <Text numberOfLines={1} style={styles.message}>
          {message()}
        </Text>
      </View>,
    );
  },
);

/**
 * With `pointerEvents` set to 'none', touches on the pill reach the content under it.
 */
const styles = StyleSheet.create({
  pill: {
    pointerEvents: 'none',
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    gap: 6,
    height: 40,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 20,
  },
  fullWidth: { alignSelf: 'stretch' },
  active: { borderColor: '#FF717A', backgroundColor: ColorPalette.blush },
  idle: { borderColor: ColorPalette.lightSlate, backgroundColor: ColorPalette.panel },
  message: { flexShrink: 1, color: ColorPalette.black, fontSize: 14, fontWeight: '500' },
  bold: { fontWeight: 'bold' },
});
