import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { OnboardingQuestBanner } from '../../welcome/OnboardingQuestBanner';
import {
  firstPurchaseOfferHeights,
  getFirstPurchaseOffer,
  margin,
  sectionGap,
} from '../homeSections';

/** The offer for a member's first purchase: free shipping or an onboarding quest. */
export const PreShippingBanner = observer(function PreShippingBanner() {
  const { width } = useZumivoWindowDimensions();
  const offer = getFirstPurchaseOffer();
  if (!offer) return null;
  if (offer === 'freeShipping') {
    return (
      <View style={{ paddingHorizontal: margin, paddingBottom: sectionGap }}>
        <ImageManager
          alt="첫 구매는 배송비 무료, 제주·도서산간은 추가"
          source="NotPurchaseUserFreeShippingBanner"
          style={{ width: '100%', height: firstPurchaseOfferHeights.freeShipping(width) }}
        />
      </View>
    );
  }
  return <OnboardingQuestBanner style={{ paddingBottom: sectionGap }} />;
});
