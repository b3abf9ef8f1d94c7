import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sdkKeys } from '../config/sdkKeys';
import { AdPopcornNative } from '../platform/AdPopcornNative';
import { openOutside } from '../platform/links';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { WhiteText } from '../ui/text/WhiteText';
import { createHouseAdClient, type HouseAd } from './houseAds';

const ratio = 4.475;
const ads = createHouseAdClient('MY_INFO', 'RECTANGULAR_BANNER');

function InternalAd({ item }: { item: HouseAd }) {
  const width = useZumivoWindowDimensions().width - 32;
  const height = width / ratio;
  // biome-ignore lint/correctness/useExhaustiveDependencies: logs one impression per mount
  useEffect(() => {
    ads.logImpression(item);
  }, []);
  return (
    <Touchable
      accessibilityLabel={String(item.mainText ?? '광고')}
      onPress={() => {
        ads.logClick(item);
        if (item.landingUrl) openOutside(item.landingUrl).catch(() => {});
      }}
      style={styles.frame}
    >
      <SizedPicture
        height={height}
        uri={item.imageUrl ?? pictureUrls.inHouseBanner}
        width={width}
      />
      <View style={styles.label}>
        <WhiteText fontSize={11} fontWeight="bold" text="광고" />
      </View>
    </Touchable>
  );
}

function AdfitAd() {
  const { width } = useZumivoWindowDimensions();
  const [hasAd, setHasAd] = useState(true);
  if (!hasAd) return <View style={styles.strip} />;
  return (
    <AdPopcornNative
      appKey={sdkKeys.adPopcorn.appKey}
      nativeHeight={Math.floor(width / ratio)}
      nativeWidth={width}
      onNativeAdLoadFailed={() => setHasAd(false)}
      placementId={sdkKeys.adPopcorn.myInfo}
    />
  );
}

/** Shows an ad from an external network until an ad from Vesma's ad server has loaded. */
export const MyInfoBannerAd = observer(function MyInfoBannerAd() {
  const { _id } = UserStore.userInfo;
  const [ad, setAd] = useState<HouseAd>();
  useEffect(() => {
    if (!_id) return;
    let isCurrent = true;
    ads.load(_id).then((loadedAd) => loadedAd && isCurrent && setAd(loadedAd));
    return () => {
      isCurrent = false;
    };
  }, [_id]);
  return ad ? <InternalAd item={ad} key={ad.adId} /> : <AdfitAd />;
});

const styles = StyleSheet.create({
  frame: {
    marginHorizontal: 16,
    marginBottom: 5,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
    borderRadius: 12,
    overflow: 'hidden',
  },
  label: {
    position: 'absolute',
    right: 10,
    bottom: 10,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: '#00000099',
  },
  strip: { height: 8, backgroundColor: ColorPalette.ground },
});
