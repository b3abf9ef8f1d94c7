/*
 * Shows a short text on a coloured label, whose colours depend on urgency, on being a time label
 * or on the voucher's source.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { findGifticonSource } from './gifticonText';

interface Props {
  children: string;
  isTime?: boolean;
  hurryUp?: boolean;
  source?: string;
}

export function GifticonBadge({ children, isTime = false, hurryUp = false, source = '' }: Props) {
  // A source that findGifticonSource doesn't know gets the green default pair.
  const { primaryColor = '#5AA31C', secondaryColor = '#E6FAD2' } = findGifticonSource(source) ?? {};
  // The order matters: an urgent time badge sets both flags, and hurryUp must win to get the dark
  // background.
  const colors = hurryUp
    ? { backgroundColor: ColorPalette.slate, color: ColorPalette.white }
    : isTime
      ? { backgroundColor: '#EEEFF3', color: ColorPalette.slate }
      : { backgroundColor: secondaryColor, color: primaryColor };
  return (
    <View style={[styles.badge, { backgroundColor: colors.backgroundColor }]}>
      <TextAtom color={colors.color} fontWeight="bold" text={children} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 8, paddingVertical: 4, borderRadius: 6 },
});
