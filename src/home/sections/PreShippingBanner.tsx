import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { StoredPicture } from '../../platform/StoredPicture';
import { ModalStore } from '../../stores/ModalStore';
import { ImageManager } from '../../ui/ImageManager';
import { resize } from '../../ui/resize';
import { storedPictures } from '../../ui/storedPictures';
import { Touchable } from '../../ui/Touchable';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';
import { margin, offerBeforePurchase, offerHeights, sectionGap } from '../homeSections';

/** Reminds members of what they have as long as they have not bought anything. */
export const PreShippingBanner = observer(function PreShippingBanner() {
  const { width } = useZumivoWindowDimensions();
  const offer = offerBeforePurchase();
  if (!offer) return null;
  const height = offerHeights[offer](width);
  if (offer === 'freeShipping') {
    return (
      <View style={{ paddingHorizontal: margin, paddingBottom: sectionGap }}>
        <ImageManager
          alt="첫 구매는 배송비 무료"
          source="NotPurchaseUserFreeShippingBanner"
          style={{ width: '100%', height }}
        />
      </View>
    );
  }
  return (
    <Touchable
      accessibilityLabel="시작 퀘스트를 끝내고 보상 받기"
      onPress={() => ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute: '' })}
      style={{ paddingBottom: sectionGap }}
    >
      <StoredPicture style={{ width, height }} uri={resize(storedPictures.onboardingQuest)} />
    </Touchable>
  );
});
