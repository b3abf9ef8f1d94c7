/*
 * Shows a red banner that announces the food reward for a purchase.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { WhiteText } from '../../ui/text/WhiteText';

/**
 * `text` is the bare amount, since the unit is added here: "50" reads "구매하면 사료 50g 지급!".
 */
export const GrovioFoodRewardButton = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <WhiteText fontSize={12} fontWeight="bold" text={`구매하면 사료 ${text}g 지급!`} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    marginBottom: 8,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.rewardRed,
  },
});
