import { StyleSheet, View } from 'react-native';
import { adUnitId } from '../../ads/adUnits';
import { sdkKeys } from '../../config/sdkKeys';
import { AdPopcornNative } from '../../platform/AdPopcornNative';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';

/** The room that the page leaves free in its own sheets: in widths of the window, the top also in heights. */
const places = {
  DailyMissionModal: { width: 0.88, top: [0.48, 0.77] },
  WaterBottomsheet: { width: 0.9, top: [0.25, -0.243] },
  FertilizerBottomsheet: { width: 0.9, top: [0.275, -0.24] },
} satisfies Record<string, { width: number; top: [number, number] }>;
export type FarmAdPlace = keyof typeof places;
export const farmAdPlaces = Object.keys(places) as FarmAdPlace[];

const ratio = 4.475;

/** An ad over one of the sheets of the farm. */
export function FarmNativeAd({ place, onFailed }: { place: FarmAdPlace; onFailed: () => void }) {
  const window = useZumivoWindowDimensions();
  const { width: share, top } = places[place];
  const width = window.width * share;
  return (
    <View
      style={[
        styles.place,
        {
          top: window.height * top[0]! + window.width * top[1]!,
          left: (window.width - width) / 2,
        },
      ]}
    >
      <AdPopcornNative
        appKey={sdkKeys.adPopcorn}
        nativeHeight={Math.floor(width / ratio)}
        nativeWidth={width}
        onNativeAdLoadFailed={onFailed}
        placementId={adUnitId(place)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', paddingTop: 5, borderRadius: 8, overflow: 'hidden' },
});
