/*
 * Requests a native ad when the slide mounts and shows it in the treasure layout, or shows
 * `errorSlide` if there is none. The effect owns the ad: it passes the result to `finishLoading`,
 * which updates the state and informs the parent, and its cleanup destroys the ad.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Image, View } from 'react-native';
import { adUnitId } from '../../ads/adUnits';
import { googleAds, type NativeAd } from '../../platform/googleAds';
import { GrayText } from '../../ui/text/GrayText';
import { WhiteText } from '../../ui/text/WhiteText';
import { SlideLayout, slideStyles } from './TreasureSlide';

interface Props {
  placement: string;
  setIsAdAvailable: (isAvailable: boolean) => void;
  errorSlide: ReactNode;
}

/** Native ad that looks like a treasure, but is labeled as an ad. */
export function AdmobTreasureSlide({ placement, setIsAdAvailable, errorSlide }: Props) {
  // `undefined` while loading, `null` if there is no ad. Rendering nothing in the first case keeps
  // the fallback from flashing up before an ad.
  const [ad, setAd] = useState<NativeAd | null>();
  // The parent passes a new `setIsAdAvailable` on each render. As an effect dependency, it would
  // destroy and request the ad again each time; an effect event calls the latest one without that.
  const finishLoading = useEffectEvent((loaded: NativeAd | null) => {
    setAd(loaded);
    setIsAdAvailable(loaded !== null);
  });
  useEffect(() => {
    let isUnmounted = false;
    let shownAd: NativeAd | undefined;
    // Without an ads module, `request` is `undefined`. It then resolves like an empty result, so
    // `finishLoading(null)` leads to the fallback.
    const request = googleAds?.NativeAd.createForAdRequest(adUnitId(placement), {
      requestNonPersonalizedAdsOnly: false,
    });
    Promise.resolve(request).then(
      (loaded) => {
        // An ad that arrives after the cleanup can't be destroyed by it any more, so that happens
        // here, and nothing is reported.
        if (isUnmounted) return loaded?.destroy();
        shownAd = loaded;
        finishLoading(loaded ?? null);
      },
      () => !isUnmounted && finishLoading(null),
    );
    return () => {
      isUnmounted = true;
      shownAd?.destroy();
    };
  }, [placement]);

  if (ad === undefined) return null;
  if (!ad || !googleAds) return errorSlide;
  const { NativeAdView, NativeAsset } = googleAds;
  // Prefers the first image over the icon. With neither, an empty view fills the picture's place.
  const picture = ad.images?.[0] ?? ad.icon;
  return (
    <NativeAdView nativeAd={ad}>
      <SlideLayout
        button={
          <NativeAsset assetType="callToAction">
            <View style={slideStyles.button}>
              <WhiteText fontSize={16} fontWeight="bold" text={ad.callToAction} />
            </View>
          </NativeAsset>
        }
        description={
          <NativeAsset assetType="headline">
            <GrayText text={`${ad.headline}  광고`} />
          </NativeAsset>
        }
        picture={
          picture ? (
            <NativeAsset assetType="icon">
              <Image
                accessibilityLabel=""
                source={{ uri: picture.url }}
                style={slideStyles.picture}
              />
            </NativeAsset>
          ) : (
            <View style={slideStyles.picture} />
          )
        }
        subDescription={
          <NativeAsset assetType="body">
            <WhiteText
              fontSize={22}
              fontWeight="bold"
              lineHeight={30}
              numberOfLines={2}
              text={ad.body}
            />
          </NativeAsset>
        }
      />
    </NativeAdView>
  );
}
