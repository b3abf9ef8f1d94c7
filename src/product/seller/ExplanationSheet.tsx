import { StyleSheet } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { Sheet } from '../../ui/modals/Sheet';
import { resize } from '../../ui/pictures/resize';

interface Props {
  /** An image of 350 × 500 that contains the whole explanation. */
  imageUrl: string;
  name: string;
  altText: string;
  visible: boolean;
  onClose: () => void;
}

export const ExplanationSheet = ({ imageUrl, name, altText, visible, onClose }: Props) => (
  <Sheet
    borderRadius={10}
    hasCloseButton
    hasGrabBar={false}
    name={name}
    onClose={onClose}
    visible={visible}
  >
    <RemotePicture alt={altText} style={styles.picture} uri={resize(imageUrl)} />
  </Sheet>
);

const styles = StyleSheet.create({ picture: { width: '100%', aspectRatio: 350 / 500 } });
