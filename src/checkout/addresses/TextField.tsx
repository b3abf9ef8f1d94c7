/*
 * Restyles the sign-in input for forms; the caller's `style` comes last in the array, so it
 * overrides the defaults here.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { LoginTextInput } from '../../auth/LoginTextInput';

/** A left-aligned `LoginTextInput`. */
export const TextField = ({ style, ...props }: ComponentProps<typeof LoginTextInput>) => (
  <LoginTextInput {...props} style={[styles.field, style]} />
);

const styles = StyleSheet.create({
  field: { paddingHorizontal: 12, fontSize: 16, fontWeight: 'normal', textAlign: 'left' },
});
