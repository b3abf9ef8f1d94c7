/*
 * Shows the identity check of the payment gateway and passes its result to `verifyIdentity`, which
 * returns a message and the next step. The step runs only when the user confirms the message. One
 * dialog state serves the result, the question before leaving and the offer to start again, so a
 * newer dialog replaces an older one.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { ConfirmModal } from '../ui/modals/ConfirmModal';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { type GatewayResult, PaymentGatewayPage } from '../webview/gateway/PaymentGatewayPage';
import { verifyIdentity } from './verifyIdentity';

/**
 * The time makes the ID of each attempt different. The ID is also the `key` of the gateway page.
 */
const certification = () => ({
  merchant_uid: `mid_${Date.now()}`,
  company: '(주)베스마',
  min_age: '',
});

/** Verifies the user's identity, for adult products, events and benefits that are limited to one account per person. */
export function SelfAuthenticationScreen() {
  const params = useRouteParams('SelfAuthenticationScreen');
  const close = useCloseScreen();
  // Returns `close` if there is no callback, because links and web pages can't pass a callback.
  const callbackOrClose = (callback?: () => void) =>
    typeof callback === 'function' ? callback : close;
  const handleLeave = callbackOrClose(params.onLeave);
  // Passes the function itself, so React calls it for the first render only and the ID stays the
  // same across renders.
  const [request, setRequest] = useState(certification);
  const [dialog, setDialog] = useState({
    isVisible: false,
    message: '',
    cancel: false,
    onConfirm: () => {},
  });
  // Changes only the visibility and keeps the message and the action.
  const hideDialog = () => setDialog((current) => ({ ...current, isVisible: false }));

  // The Android back button asks first, whereas the back button in the header leaves at once.
  useAndroidBack(() => {
    setDialog({
      isVisible: true,
      message: '본인 인증을 중단하시겠습니까?',
      cancel: true,
      onConfirm: handleLeave,
    });
    return true;
  });
  // Clears the background flag when the screen unmounts, whichever way the user leaves.
  useEffect(() => () => UserStore.setIsBackgroundForNecessaryUtils(false), []);

  const handleResult = async (result: GatewayResult) => {
    const { message, next } = await verifyIdentity(result, params);
    // `next` is a key of this object. Without an `onSuccess` callback, success closes the screen
    // as "back" does.
    const actions = {
      onSuccess: callbackOrClose(params.onSuccess),
      back: close,
      backTwice: () => close(2),
    };
    setDialog({ isVisible: true, message, cancel: false, onConfirm: () => actions[next]() });
  };

  const offerRestart = () =>
    setDialog({
      isVisible: true,
      message: '본인 인증 화면이 닫혔어요.\n다시 인증해주세요.',
      cancel: false,
      // A new ID changes the `key`, so React discards the old gateway page and mounts a fresh one.
      onConfirm: () => setRequest(certification()),
    });

  return (
    <View style={styles.screen}>
      <BasicHeader onPressBack={handleLeave} title="간편 본인인증" />
      <PaymentGatewayPage
        key={request.merchant_uid}
        onLost={offerRestart}
        onResult={handleResult}
        request={request}
        service="certification"
      />
      <ConfirmModal
        {...dialog}
        onCancel={hideDialog}
        onConfirm={() => {
          // Hiding comes first. If the action opens another dialog, the later update wins and that
          // dialog stays visible.
          hideDialog();
          dialog.onConfirm();
        }}
        title="알림"
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
