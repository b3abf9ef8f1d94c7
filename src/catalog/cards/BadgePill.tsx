import { StyleSheet, View } from 'react-native';
import { TextAtom } from '../../ui/TextAtom';
import type { Badge } from './badges';

export const BadgePill = ({ title, backgroundColor, fontColor }: Badge) => (
  <View style={[styles.pill, { backgroundColor }]}>
    <TextAtom color={fontColor} fontSize={11} fontWeight="bold" lineHeight={13.2} text={title} />
  </View>
);

const styles = StyleSheet.create({
  pill: { borderRadius: 4, paddingHorizontal: 5, paddingVertical: 3 },
});
