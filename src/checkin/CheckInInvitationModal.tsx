/*
 * Shows an invitation to the daily check-in, with one main button whose target depends on whether
 * the user is logged in. A guest is led to the sign-up dialog through setShowModal, a logged-in
 * user to the event page together with the inviter's details. The component holds no state of its
 * own and leaves closing to the parent's callbacks.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { CheckInInvitation } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { BlackText } from '../ui/text/BlackText';
import { openEventPageOrAlert } from '../webview/openEventPageOrAlert';
import { CheckInCardModal } from './CheckInCardModal';

interface Props {
  visible: boolean;
  /**
   * Passed as onClose, while goBackToMain is passed as onPressClose, so the parent can treat the
   * two differently.
   */
  close: () => void;
  goBackToMain: () => void;
  checkInInvitorName?: string;
  /** Opens the sign-up dialog for guests. */
  setShowModal: (isShown: boolean) => void;
  inviteInfo?: CheckInInvitation;
}

export const CheckInInvitationModal = observer(function CheckInInvitationModal({
  visible,
  close,
  goBackToMain,
  checkInInvitorName = '',
  setShowModal,
  inviteInfo,
}: Props) {
  const navigation = useAppNavigation();
  // Read while the observer renders, so a login while the card is open changes the button's text,
  // its target and the handler for taps outside.
  const { needsLogin } = UserStore.userInfo;
  const showSignUpNudge = () => setShowModal(true);
  // Without inviteInfo the page is still opened, with an undefined inviter id.
  const openPage = () =>
    openEventPageOrAlert(navigation, {
      screen: 'WebScreen',
      eventPageName: 'dailyCheckIn',
      pairs: { zumivoInvitorId: inviteInfo?.zumivoInvitorId, checkInInvitorName },
    });
  // For a guest a tap outside the card leads to sign-up too, just like the button. For a logged-in
  // user no handler is passed for it.
  return (
    <CheckInCardModal
      button={{
        text: needsLogin ? '로그인하고 포인트 받기' : '출석체크 하러 가기',
        onPress: needsLogin ? showSignUpNudge : openPage,
      }}
      onClose={close}
      onPressClose={goBackToMain}
      onTapOutside={needsLogin ? showSignUpNudge : undefined}
      picture={{ source: 'EnvelopClosed', style: { width: 100, height: 123 } }}
      title={`${checkInInvitorName}님의 초대장`}
      visible={visible}
    >
      <View style={styles.lines}>
        <BlackText
          fontSize={16}
          fontWeight="bold"
          style={styles.line}
          text={`${checkInInvitorName}님이 먼저 출석했어요!`}
        />
        <BlackText
          fontSize={16}
          lineHeight={22.4}
          style={styles.line}
          text={'함께 출석체크를 하고\n최대 10,000원 혜택을 받으세요!'}
        />
      </View>
    </CheckInCardModal>
  );
});

const styles = StyleSheet.create({ lines: { gap: 8 }, line: { textAlign: 'center' } });
