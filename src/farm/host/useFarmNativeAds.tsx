import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sdkKeys } from '../../config/sdkKeys';
import { AdPopcornNative } from '../../platform/AdPopcornNative';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import type { PageMessageHandlers } from '../../webview/createPageListener';

const ratio = 4.475;

/** Sizes and positions of the ads. The distance from the top is `top[0]` × screen height + `top[1]` × screen width. */
const slots = {
  DailyMissionModal: { width: 0.88, top: [0.48, 0.77] },
  WaterBottomsheet: { width: 0.9, top: [0.25, -0.243] },
  FertilizerBottomsheet: { width: 0.9, top: [0.275, -0.24] },
} as const;
type Slot = keyof typeof slots;
const names = Object.keys(slots) as Slot[];

/** Ads on top of the game's page. The page shows and hides these ads by messages. */
export function useFarmNativeAds() {
  const [visibleSlots, setVisibleSlots] = useState<readonly Slot[]>([]);
  const { width, height } = useZumivoWindowDimensions();
  const show = (slot: Slot) => setVisibleSlots((current) => [...new Set([...current, slot])]);
  const hide = (slot: Slot) =>
    setVisibleSlots((current) => current.filter((each) => each !== slot));

  const messages: PageMessageHandlers = Object.fromEntries(
    names.flatMap((slot) => [
      [`openAdPopcornNativeFor${slot}`, () => show(slot)],
      [`closeAdPopcornNativeFor${slot}`, () => hide(slot)],
    ]),
  );
  const ads = visibleSlots.map((slot) => {
    const { width: widthRatio, top } = slots[slot];
    const adWidth = width * widthRatio;
    return (
      <View
        key={slot}
        style={[
          styles.slot,
          { left: (width - adWidth) / 2, top: height * top[0] + width * top[1], width: adWidth },
        ]}
      >
        <AdPopcornNative
          appKey={sdkKeys.adPopcorn.appKey}
          nativeHeight={Math.floor(adWidth / ratio)}
          nativeWidth={adWidth}
          onNativeAdLoadFailed={() => hide(slot)}
          placementId={sdkKeys.adPopcorn[slot]}
        />
      </View>
    );
  });
  return { messages, ads };
}

const styles = StyleSheet.create({
  slot: { position: 'absolute', paddingTop: 5, borderRadius: 8, overflow: 'hidden' },
});
