import { StyleSheet, View } from 'react-native';
import type { CloseAnimatedModal } from '../ui/AnimatedModal';
import { BasicButton } from '../ui/BasicButton';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/Heading';
import { ImageManager, type PictureName } from '../ui/ImageManager';
import { Sheet } from '../ui/Sheet';
import { TextAtom } from '../ui/TextAtom';

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
  name: string;
  picture: PictureName;
  title: string;
  text: string;
  button: { text: string; onPress: (close: CloseAnimatedModal) => void; disabled?: boolean };
}

/** The layout of a sheet that offers notifications from a seller. */
export const FollowSheet = ({
  modalVisible,
  setModalVisible,
  name,
  picture,
  title,
  text,
  button,
}: Props) => (
  <Sheet
    borderRadius={10}
    hasCloseButton
    name={name}
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  >
    {(close) => (
      <View style={styles.content}>
        <ImageManager size={72} source={picture} />
        <Heading fontSize={20} text={title} />
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={15}
          lineHeight={22}
          style={styles.text}
          text={text}
        />
        <BasicButton
          {...button}
          fontSize={20}
          fontWeight="bold"
          full
          height={50}
          onPress={() => button.onPress(close)}
          red
        />
      </View>
    )}
  </Sheet>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 14, paddingTop: 16, paddingBottom: 24 },
  text: { textAlign: 'center' },
});
