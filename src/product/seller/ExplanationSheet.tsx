import { StyleSheet } from 'react-native';
import { StoredPicture } from '../../platform/StoredPicture';
import { ImageManager } from '../../ui/ImageManager';
import { resize } from '../../ui/resize';
import { Sheet } from '../../ui/Sheet';
import { Touchable } from '../../ui/Touchable';

interface Props {
  /** A picture, 350 wide and 500 high, that says everything. */
  address: string;
  visible: boolean;
  onClose: () => void;
}

export const ExplanationSheet = ({ address, visible, onClose }: Props) => (
  <Sheet borderRadius={10} grabBar={false} onClose={onClose} visible={visible}>
    {(close) => (
      <>
        <StoredPicture uri={resize(address)} style={styles.picture} />
        <Touchable
          accessibilityLabel="닫기"
          hitSlop={10}
          onPress={() => close()}
          style={styles.close}
        >
          <ImageManager size={21} source="Delete" />
        </Touchable>
      </>
    )}
  </Sheet>
);

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 350 / 500 },
  close: {
    position: 'absolute',
    top: 10,
    right: 10,
    padding: 10,
    borderRadius: 21,
    backgroundColor: 'rgba(0, 0, 0, 0.1)',
  },
});
