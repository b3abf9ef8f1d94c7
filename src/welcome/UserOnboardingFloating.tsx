/*
 * Shows one round button above the tab bar, or nothing. New members get a button for the starting
 * quests and guests one for the sign-up dialog; both only write a request to `ModalStore`. The
 * button disappears as soon as the quests are marked as done.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { isNewMember } from './isNewMember';

/** Height of the tab bar and the scroll-to-top button, which are below this button. */
const heightOfOthers = 136;

export const UserOnboardingFloating = observer(function UserOnboardingFloating() {
  const { userInfo } = UserStore;
  const insets = useSafeAreaInsets();
  // A navigation bar 48 high gives 136 + 48 = 184.
  const style = [styles.button, { bottom: heightOfOthers + insets.bottom }];
  // Comes first because even a new member must not see the button after claiming the reward.
  if (userInfo.permanentMarks?.onboardingQuestDone) return null;
  if (isNewMember(userInfo)) {
    return (
      <Touchable
        accessibilityLabel="시작 퀘스트"
        onPress={() => {
          // Keeps optional popups, such as `firstPurchase`, from appearing after the user has
          // chosen to open something.
          AutoPopupStore.markInteraction();
          ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute: '' });
        }}
        style={style}
      >
        <ImageManager size={40} source="YellowGift" />
      </Touchable>
    );
  }
  // For a member who is no longer new, this gives `false`, which React renders as nothing.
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
        style={style}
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
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)',
  },
});
