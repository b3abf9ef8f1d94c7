import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/resize';
import { storedPictures } from '../../ui/storedPictures';

/** Introduces the review programme. */
export const ReviewExperienceExplainScreen = () => (
  <View style={styles.screen}>
    <BasicHeader border title="주미보 체험단 소개" />
    <ScrollView contentContainerStyle={styles.pictures}>
      <Image source={resize(storedPictures.reviewProgramme, 780, 347)} style={styles.banner} />
      <Image
        accessibilityLabel="주미보 체험단 안내"
        accessible
        source={resize(storedPictures.reviewProgrammeGuide, 624, 1080)}
        style={styles.guide}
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
