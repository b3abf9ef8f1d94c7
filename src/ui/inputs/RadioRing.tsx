import { StyleSheet, View } from 'react-native';

interface Props {
  isSelected: boolean;
  color: string;
}

/** The ring of a radio button. The row around the ring handles the tap. */
export const RadioRing = ({ isSelected, color }: Props) => (
  <View style={[styles.ring, { borderColor: color }]}>
    {isSelected && <View style={[styles.dot, { backgroundColor: color }]} />}
  </View>
);

const styles = StyleSheet.create({
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    borderWidth: 1.5,
    borderRadius: 10,
  },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
