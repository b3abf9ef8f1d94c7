import { StyleSheet, View } from 'react-native';
import { won } from '../text/won';
import { RedText } from '../ui/RedText';

/** How much less than usual a deal costs, marked as with a felt pen. */
export const SavingText = ({ saving }: { saving: number }) => (
  <View>
    <View style={styles.band} />
    <RedText fontSize={13} lineHeight={18} text={`${won(saving)} 할인`} />
  </View>
);

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    right: 0,
    bottom: 4,
    left: 0,
    height: 8,
    backgroundColor: '#FFE3E1',
  },
});
