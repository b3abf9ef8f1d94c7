import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { Touchable } from '../ui/Touchable';
import { isNewMember } from './isNewMember';

export const UserOnboardingFloating = observer(function UserOnboardingFloating() {
  const { userInfo } = UserStore;
  if (userInfo.permanentMarks?.onboardingQuestDone) return null;
  if (isNewMember(userInfo)) {
    return (
      <Touchable
        accessibilityLabel="시작 퀘스트"
        onPress={() => {
          AutoPopupStore.markInteraction();
          ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute: '' });
        }}
        style={styles.button}
      >
        <ImageManager size={40} source="YellowGift" />
      </Touchable>
    );
  }
  return (
    userInfo.needsLogin && (
      <Touchable
        accessibilityLabel="무료 농장 그로비오 시작하기"
        onPress={() => {
          AutoPopupStore.markInteraction();
          ModalStore.setLoginModalState({
            visible: true,
            type: 'NonSignUpUserGrovio',
            clickRoute: '',
          });
        }}
        style={styles.button}
      >
        <ImageManager size={40} source="QuickLinkGrovio" />
      </Touchable>
    )
  );
});

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 16,
    // The button is above the tab bar and the scroll-to-top button.
    bottom: 136,
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)',
  },
});
