import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryShop } from '../../categories/CategoryShop';
import { ShortsPurchaseRewardIndicateButton } from '../../missions/ShortsPurchaseRewardIndicateButton';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { StoredPicture } from '../../platform/StoredPicture';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { resize } from '../../ui/resize';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';
import { WhiteText } from '../../ui/WhiteText';

/** The shop behind a sponsored video, which rewards what is bought here. */
export function ShortsPurchaseScreen() {
  const navigation = useAppNavigation();
  const { screenInfo } = useRouteParams('ShortsPurchaseScreen');
  const { title, source, ratio = 0, enteringComponent } = screenInfo ?? {};
  const { width } = useZumivoWindowDimensions();
  const isMissing = !screenInfo;
  // biome-ignore lint/correctness/useExhaustiveDependencies: said once
  useEffect(() => {
    if (isMissing)
      alert('', '오류가 생겼어요. 잠시 후에 다시 시도해 주세요.', [
        { text: '확인', onPress: () => navigation.goBack() },
      ]);
  }, []);
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent ?? null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);
  const backToVideo = () => {
    navigation.goBack();
    UserStore.setShortsClicked(true);
  };
  return (
    <CategoryShop
      enteringComponent={enteringComponent}
      header={
        <>
          <BasicHeader border onPressBack={backToVideo} title={title} />
          {source && (
            <View style={styles.banner}>
              <StoredPicture style={{ width, height: width * ratio }} uri={resize(source)} />
              <View style={styles.tag}>
                <WhiteText fontSize={11} text="sponsored" />
              </View>
            </View>
          )}
        </>
      }
      screenName="ShortsPurchaseScreen"
      searchParams={{ shortsEnteringComponent: enteringComponent }}
    >
      <ShortsPurchaseRewardIndicateButton />
    </CategoryShop>
  );
}

const styles = StyleSheet.create({
  banner: { backgroundColor: '#000' },
  tag: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    // Darker than the video's picture may be light.
    backgroundColor: 'rgba(60, 64, 72, 0.8)',
  },
});
