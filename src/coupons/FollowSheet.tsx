import { StyleSheet, View } from 'react-native';
import { BasicButton } from '../ui/buttons/BasicButton';
import { ColorPalette } from '../ui/ColorPalette';
import type { CloseAnimatedModal } from '../ui/modals/AnimatedModal';
import { Sheet } from '../ui/modals/Sheet';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';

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
