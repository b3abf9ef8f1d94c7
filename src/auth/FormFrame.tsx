import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorPalette } from '../ui/ColorPalette';

interface Props {
  /** Stays at the top while the rest scrolls. */
  header?: ReactNode;
  children: ReactNode;
}

/** A screen to fill in: the keyboard covers nothing that cannot be scrolled into view. */
export function FormFrame({ header, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView behavior="padding" style={[styles.screen, { paddingTop: top }]}>
      {header}
      <ScrollView
        contentContainerStyle={{ paddingBottom: bottom + 24 }}
        keyboardShouldPersistTaps="handled"
      >
        {children}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
