import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { FullPageLoading } from '../ui/FullPageLoading';
import { KeyboardAvoider } from '../ui/KeyboardAvoider';
import { ScreenScrollView } from '../ui/ScreenScrollView';

interface Props {
  /** Stays at the top while the rest scrolls. */
  header?: ReactNode;
  /** Stays at the lower edge, or above the keyboard. */
  footer?: ReactNode;
  /** What was filled in is on its way: nothing can be touched. */
  isBusy?: boolean;
  children: ReactNode;
}

/** A screen to fill in: the keyboard covers nothing that cannot be scrolled into view. */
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
