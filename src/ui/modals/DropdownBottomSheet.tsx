import { StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { RadioRing } from '../inputs/RadioRing';
import { BlackText } from '../text/BlackText';
import { TextAtom } from '../text/TextAtom';
import { Sheet } from './Sheet';

interface Row {
  text: string;
  value: string | number;
}

interface Props<Choice extends Row> {
  title: string;
  visible: boolean;
  setIsVisible: (visible: boolean) => void;
  data: readonly Choice[];
  selectedData: Choice['value'];
  selectData: (choice: Choice) => void;
}

export const DropdownBottomSheet = <Choice extends Row>({
  title,
  visible,
  setIsVisible,
  data,
  selectedData,
  selectData,
}: Props<Choice>) => (
  <Sheet name={title} onClose={() => setIsVisible(false)} visible={visible}>
    {(close) => (
      <View accessibilityRole="radiogroup" style={styles.sheet}>
        <BlackText fontSize={16} fontWeight="bold" style={styles.title} text={title} />
        {data.map((row) => {
          const isSelected = row.value === selectedData;
          const color = isSelected ? ColorPalette.red : ColorPalette.gray60;
          return (
            <Touchable
              accessibilityRole="radio"
              aria-checked={isSelected}
              key={row.value}
              onPress={() => isSelected || close(() => selectData(row))}
              style={styles.row}
            >
              <TextAtom color={color} fontSize={15} text={row.text} />
              <RadioRing color={color} isSelected={isSelected} />
            </Touchable>
          );
        })}
      </View>
    )}
  </Sheet>
);

const styles = StyleSheet.create({
  sheet: { paddingVertical: 16, paddingHorizontal: 20 },
  title: { marginBottom: 8, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
  },
});
