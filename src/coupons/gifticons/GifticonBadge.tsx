import { StyleSheet, View } from 'react-native';
import { TextAtom } from '../../ui/TextAtom';
import { sourceOf } from './gifticonWords';

interface Props {
  children: string;
  /** How long the voucher is good. */
  isTime?: boolean;
  /** It is good for a week at most. */
  hurryUp?: boolean;
  source?: string;
}

/** A word about a voucher. */
export function GifticonBadge({ children, isTime = false, hurryUp = false, source = '' }: Props) {
  const { primaryColor = '#5AA31C', secondaryColor = '#E6FAD2' } = sourceOf(source) ?? {};
  const colors = hurryUp
    ? { backgroundColor: '#5D5F68', color: '#FFF' }
    : isTime
      ? { backgroundColor: '#EEEFF3', color: '#5D5F68' }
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
