/*
 * Renders a centered modal whose body is plain data: each entry of `elementInfo` becomes a text, a
 * picture or a button, in list order. When the modal itself is closed, it first clears
 * `showMarketingResult` in `UserStore` and then tells its owner through `setShowModal(false)`. A
 * button entry runs only its own callback, so that callback has to do both steps itself if it
 * should end the dialog.
 */
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { BasicButton } from '../buttons/BasicButton';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { resize } from '../pictures/resize';
import { TextAtom } from '../text/TextAtom';
import { CenteredModal } from './CenteredModal';

export type ModalElement =
  | { type: 'text'; text: string; style?: TextStyle }
  | { type: 'image'; uri: string; style?: StyleProp<ImageStyle>; onPressImage?: () => void }
  | { type: 'button'; style?: object; rightButtonText: string; onPressRight: () => void };

interface Props {
  showModal?: boolean;
  setShowModal: (isShown: boolean) => void;
  modalSheetWidth?: number;
  modalSheetHeight?: number;
  elementInfo: readonly ModalElement[];
}

function Element({ element }: { element: ModalElement }) {
  switch (element.type) {
    case 'text': {
      // `TextAtom` takes the font size and weight as props, so they are split off. The rest, such
      // as margins, is applied after `styles.text`, so an element can override the centering.
      const { fontSize, fontWeight, ...textStyle } = element.style ?? {};
      return (
        <TextAtom
          color={ColorPalette.gray70}
          fontSize={fontSize}
          fontWeight={fontWeight}
          style={[styles.text, textStyle]}
          text={element.text}
        />
      );
    }
    case 'image':
      return (
        <Touchable onPress={element.onPressImage}>
          <RemotePicture alt="" style={element.style} uri={resize(element.uri)} />
        </Touchable>
      );
    case 'button':
      return (
        <View style={styles.button}>
          <BasicButton
            height={40}
            onPress={element.onPressRight}
            style={element.style}
            text={element.rightButtonText}
            width={120}
          />
        </View>
      );
    default:
      return null;
  }
}

/** Shows the result of the user's decision on marketing messages. */
export function ElementListModal({
  showModal = true,
  setShowModal,
  modalSheetWidth = 280,
  modalSheetHeight = 280,
  elementInfo,
}: Props) {
  const close = () => {
    // Read at closing time, not while rendering, and spread below, so that the user's latest
    // choices are kept and only the flag changes.
    const { pushNotificationSetting } = UserStore.userInfo;
    UserStore.changeUserInfo({
      pushNotificationSetting: { ...pushNotificationSetting, showMarketingResult: false },
    });
    setShowModal(false);
  };
  // An empty list leaves `first` undefined: the name falls back to '알림' and the body stays empty.
  const [first] = elementInfo;
  return (
    <CenteredModal
      name={first?.type === 'text' ? first.text : '알림'}
      onClose={close}
      style={[styles.sheet, { minHeight: modalSheetHeight }]}
      visible={showModal}
      width={modalSheetWidth}
    >
      {first?.type &&
        elementInfo.map((element, index) => <Element element={element} key={index} />)}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  sheet: { alignItems: 'center', gap: 10, paddingHorizontal: 12, paddingBottom: 10 },
  text: { textAlign: 'center' },
  button: { marginTop: 20 },
});
