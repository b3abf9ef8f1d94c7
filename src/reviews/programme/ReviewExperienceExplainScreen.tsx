import { ScrollView, StyleSheet, View } from 'react-native';
import { StoredPicture } from '../../platform/StoredPicture';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/resize';
import { storedPictures } from '../../ui/storedPictures';

/** Introduces the review programme. */
export const ReviewExperienceExplainScreen = () => (
  <View style={styles.screen}>
    <BasicHeader border title="주미보 체험단 소개" />
    <ScrollView contentContainerStyle={styles.pictures}>
      <StoredPicture
        alt="써 보고 알려주세요, 주미보 체험단"
        style={styles.banner}
        uri={resize(storedPictures.reviewProgramme, 780, 347)}
      />
      <StoredPicture
        alt="상품을 골라 신청하고, 집에서 받아 써 보고, 사진과 함께 솔직한 후기를 남겨요"
        style={styles.guide}
        uri={resize(storedPictures.reviewProgrammeGuide, 702, 1215)}
      />
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  pictures: { alignItems: 'center', gap: 16, paddingBottom: 48 },
  banner: { width: '100%', aspectRatio: 390 / 173.3 },
  guide: { width: '90%', aspectRatio: 312 / 540 },
});
