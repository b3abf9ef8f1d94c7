import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { RedText } from '../../ui/text/RedText';

export const ExtraDiscountBadge = ({ discount }: { discount: number }) => (
  <View style={styles.badge}>
    <RedText color="#D93A32" fontSize={12} fontWeight="bold" text={`${won(discount)} 추가 할인`} />
  </View>
);

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    paddingVertical: 3,
    paddingHorizontal: 5,
    borderRadius: 5,
    backgroundColor: ColorPalette.palePink,
  },
});
