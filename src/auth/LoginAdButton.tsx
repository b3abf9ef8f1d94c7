/*
 * Draws an outlined button with a small tag in it that marks it as advertising, and on a press
 * opens the partner's page and logs the click.
 */
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { openOutside } from '../platform/links';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

function openPartner() {
  // The opening isn't awaited, so the click is logged even if the link can't be opened. The empty
  // `catch` keeps such a failure from becoming an unhandled rejection.
  openOutside(AppConfig.partnerSignUpUrl).catch(() => {});
  BackendApis.recordEventLog('loginAdButton', 'click');
}

/** Advertisement that opens a partner's sign-up. */
export const LoginAdButton = () => (
  <Touchable onPress={openPartner} style={styles.button}>
    <BlackText fontSize={16} fontWeight="bold" text="휴대폰 간편 로그인" />
    <View style={styles.tag}>
      <TextAtom color={ColorPalette.gray50} fontSize={11} text="광고" />
    </View>
  </Touchable>
);

/**
 * The tag is positioned absolutely, so it takes no part in the layout and the label stays centered
 * in the full width.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    marginHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: ColorPalette.gray30,
    borderRadius: 8,
  },
  tag: {
    position: 'absolute',
    right: 12,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    backgroundColor: ColorPalette.gray10,
  },
});
