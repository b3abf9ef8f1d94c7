/*
 * Draws a search icon and a text input in one rounded row, and passes the caller's input props
 * through to the input.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { TextInput } from '../ui/inputs/TextInput';
import { ImageManager } from '../ui/pictures/ImageManager';

/**
 * The spread comes after the defaults, so a caller can replace the label or return key, but
 * `style` comes last and stays fixed.
 */
export const FriendSearchField = (props: TextInputProps) => (
  <View style={styles.box}>
    <ImageManager size={18} source="Search" />
    <TextInput
      accessibilityLabel={props.placeholder}
      autoCorrect={false}
      returnKeyType="search"
      {...props}
      style={styles.field}
    />
  </View>
);

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: ColorPalette.gray10,
  },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    fontSize: 15,
    color: ColorPalette.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
