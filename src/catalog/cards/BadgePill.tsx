import { StyleSheet, View } from 'react-native';
import { TextAtom } from '../../ui/TextAtom';
import type { Badge } from './badges';

interface Props extends Badge {
  /** Cuts its words off where the row has no room for all of them. */
  canShrink?: boolean;
}

export const BadgePill = ({ title, backgroundColor, fontColor, canShrink = false }: Props) => (
  <View style={[styles.pill, { backgroundColor, flexShrink: canShrink ? 1 : 0 }]}>
    <TextAtom
      color={fontColor}
      fontSize={11}
      fontWeight="bold"
      lineHeight={13.2}
      numberOfLines={1}
      text={title}
    />
  </View>
);

const styles = StyleSheet.create({
  pill: { borderRadius: 4, paddingHorizontal: 5, paddingVertical: 3 },
});
