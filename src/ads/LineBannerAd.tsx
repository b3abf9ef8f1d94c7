import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { reportFailure } from '../platform/crashReporter';
import { googleAds, type NativeAd } from '../platform/googleAds';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { useFocusCheck } from '../ui/hooks/useFocusCheck';
import { useInterval } from '../ui/hooks/useInterval';
import { TextAtom } from '../ui/text/TextAtom';
import { adUnitId } from './adUnits';

const lineHeight = 30;
const refreshMs = 60_000;

const testName = 'treasureHunterBottom1108';

function isInBannerTest() {
  const toggle = UserStore.toggles.find((each) => each[testName]);
  return AB(UserStore.userId, testName, toggle?.abRatio ?? [100]) === 'b';
}

/** A one-line ad at the bottom of a mini-service, for a test group only. */
export const LineBannerAd = observer(function LineBannerAd({ placement }: { placement: string }) {
  const ads = isInBannerTest() ? googleAds : undefined;
  const { bottom } = useSafeAreaInsets();
  const [ad, setAd] = useState<NativeAd>();
  const isUnmounted = useRef(false);
  const load = useCallback(async () => {
    try {
      const nextAd = await ads?.NativeAd.createForAdRequest(adUnitId(placement), {
        requestNonPersonalizedAdsOnly: false,
      });
      if (isUnmounted.current) nextAd?.destroy();
      else if (nextAd) setAd(nextAd);
    } catch (error) {
      reportFailure(error);
    }
  }, [ads, placement]);
  useEffect(() => {
    isUnmounted.current = false;
    load();
    return () => {
      isUnmounted.current = true;
    };
  }, [load]);
  const isInFront = useFocusCheck();
  // Loads no new ad while another screen covers this screen.
  useInterval(() => isInFront() && load(), ads ? refreshMs : null);
  useEffect(() => () => ad?.destroy(), [ad]);

  if (!ads || !ad) return null;
  const { NativeAdView, NativeAsset } = ads;
  return (
    <NativeAdView
      nativeAd={ad}
      style={[styles.line, { height: bottom > lineHeight ? bottom + 10 : lineHeight }]}
    >
      <View style={styles.row}>
        {ad.icon && (
          <NativeAsset assetType="icon">
            <Image accessibilityLabel="" source={{ uri: ad.icon.url }} style={styles.icon} />
          </NativeAsset>
        )}
        <NativeAsset assetType="headline">
          <TextAtom
            color={ColorPalette.border}
            fontSize={12}
            numberOfLines={1}
            text={ad.headline}
          />
        </NativeAsset>
        <View style={styles.label}>
          <TextAtom color="white" fontSize={10} text="AD" />
        </View>
      </View>
    </NativeAdView>
  );
});

const styles = StyleSheet.create({
  line: { width: '100%', backgroundColor: 'black' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    height: lineHeight,
    paddingHorizontal: 16,
  },
  icon: { width: 18, height: 18, borderRadius: 4 },
  label: { paddingHorizontal: 4, paddingVertical: 1, borderRadius: 4, backgroundColor: '#616161' },
});
