import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { resize } from '../../ui/resize';
import { Sheet } from '../../ui/Sheet';
import { storedPictures } from '../../ui/storedPictures';

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
}

/** Explains the review programme in a picture. */
export const ReviewExperienceExplainModal = ({ modalVisible, setModalVisible }: Props) => (
  <Sheet
    borderRadius={10}
    closeButton
    grabBar={false}
    height={600}
    name="주미보 체험단 안내"
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  >
    <View style={styles.frame}>
      <Image
        accessibilityLabel="주미보 체험단 안내"
        accessible
        source={resize(storedPictures.reviewProgrammeGuide, 624, 1080)}
        style={styles.picture}
      />
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  frame: { alignItems: 'center', paddingTop: 30 },
  picture: { width: '80%', height: 540 },
});
