/*
 * Shows the program's guide as one picture in a bottom sheet whose visibility belongs to the
 * parent.
 */
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { Sheet } from '../../ui/modals/Sheet';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
}

/**
 * Closing only calls `setModalVisible(false)`; the sheet stays open until the parent passes the
 * new value back.
 */
export const ReviewExperienceExplainModal = ({ modalVisible, setModalVisible }: Props) => (
  <Sheet
    borderRadius={10}
    hasCloseButton
    hasGrabBar={false}
    height={600}
    name="주미보 체험단 안내"
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  >
    <View style={styles.frame}>
      <RemotePicture
        alt="상품을 골라 신청하고, 집에서 받아 써 보고, 사진과 함께 솔직한 후기를 남겨요"
        fit="contain"
        style={styles.picture}
        uri={resize(pictureUrls.reviewProgrammeGuide, 624, 1080)}
      />
    </View>
  </Sheet>
);

/**
 * The padding of 30 and the picture's height of 540 add up to 570, which fits into the sheet's
 * height of 600.
 */
const styles = StyleSheet.create({
  frame: { alignItems: 'center', paddingTop: 30 },
  picture: { width: '80%', height: 540 },
});
