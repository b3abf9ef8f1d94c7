import { StyleSheet } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import { Touchable } from '../../ui/Touchable';

interface Props {
  label: string;
  selected: boolean;
  onPress: () => void;
}

/** A category of the hourly deals. */
export const TimeDealListComponentCategoryTabItem = ({ label, selected, onPress }: Props) => (
  <Touchable
    accessibilityRole="tab"
    aria-selected={selected}
    hitSlop={{ top: 6, bottom: 6 }}
    onPress={() => {
      BackendApis.recordEventLog('TimeDealScreen', 'clicked timedeal category');
      onPress();
    }}
    style={[styles.chip, selected && styles.selected]}
  >
    <TextAtom
      color={selected ? '#D93A32' : ColorPalette.gray60}
      fontWeight={selected ? 'bold' : 'normal'}
      text={label}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  chip: {
    minHeight: 36,
    justifyContent: 'center',
    marginHorizontal: 6,
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: '#F7F7F7',
  },
  selected: { backgroundColor: '#FFECEB' },
});
