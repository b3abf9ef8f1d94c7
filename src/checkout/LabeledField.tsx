/*
 * Stacks a bold label above its children, so that form fields share the same spacing.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BlackText } from '../ui/text/BlackText';

interface Props {
  label: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The caller's `style` comes last and wins over `gap`.
 */
export const LabeledField = ({ label, style, children }: Props) => (
  <View style={[styles.field, style]}>
    <BlackText fontSize={15} fontWeight="bold" text={label} />
    {children}
  </View>
);

const styles = StyleSheet.create({ field: { gap: 8 } });
