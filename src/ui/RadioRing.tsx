import { StyleSheet, View } from 'react-native';

interface Props {
  isSelected: boolean;
  color: string;
}

/** Marks one choice among several with a dot. The row around it takes the press. */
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
