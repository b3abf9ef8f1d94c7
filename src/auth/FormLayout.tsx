import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { KeyboardAvoider } from '../ui/inputs/KeyboardAvoider';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';

interface Props {
  header?: ReactNode;
  /** Fixed at the bottom, or above the keyboard. */
  footer?: ReactNode;
  isBusy?: boolean;
  children: ReactNode;
}

/** Layout for forms. The content scrolls, so that the keyboard can't hide a field. */
export const FormLayout = ({ header, footer, isBusy = false, children }: Props) => (
  <KeyboardAvoider style={styles.screen}>
    {header}
    <ScreenScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      {children}
    </ScreenScrollView>
    {footer}
    {isBusy && <FullPageLoading />}
  </KeyboardAvoider>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { paddingBottom: 24 },
});
