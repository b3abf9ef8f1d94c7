/*
 * Draws one category chip of the hourly deals as a tab. The parent owns the selection and passes
 * it in as `selected`; a tap is logged and then handed to `onPress`.
 */
import { StyleSheet } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { ChoiceButton } from '../../ui/buttons/ChoiceButton';

interface Props {
  label: string;
  selected: boolean;
  onPress: () => void;
}

export const TimeDealListComponentCategoryTabItem = ({ label, selected, onPress }: Props) => (
  <ChoiceButton
    selectedColor="#D93A32"
    selectedStyle={styles.selected}
    hitSlop={{ top: 6, bottom: 6 }}
    isSelected={selected}
    onPress={() => {
      // The log call isn't awaited, so the category changes without waiting for it.
      BackendApis.recordEventLog('TimeDealScreen', 'clicked timedeal category');
      onPress();
    }}
    role="tab"
    style={styles.chip}
    text={label}
  />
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
