/*
 * Shows one labelled number input for a body size, with its unit, and reports the entry as a
 * number. The parent owns the value: each text change is parsed and passed to onChange, and the
 * field then shows the `value` it gets back.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextInput } from '../../ui/inputs/TextInput';
import { BlackText } from '../../ui/text/BlackText';

export type BodySizeName = 'waist' | 'height' | 'weight' | 'footSize';

/**
 * maxLength counts digits, so a waist size ends at 99 and the other sizes at 999.
 */
const fields: Record<
  BodySizeName,
  { label: string; placeholder: string; unit: string; maxLength: number }
> = {
  waist: {
    label: '하의 사이즈',
    placeholder: '하의 사이즈를 입력해주세요',
    unit: '인치',
    maxLength: 2,
  },
  height: { label: '키', placeholder: '키를 입력해주세요', unit: 'cm', maxLength: 3 },
  weight: { label: '몸무게', placeholder: '몸무게를 입력해주세요', unit: 'kg', maxLength: 3 },
  footSize: {
    label: '신발 사이즈',
    placeholder: '신발 사이즈를 입력해주세요',
    unit: 'mm',
    maxLength: 3,
  },
};

/** Shoe sizes come in steps of 5 mm. */
const roundShoe = (size: number) => (size > 99 ? Math.round(size / 5) * 5 : size);

/**
 * An undefined value means that nothing has been entered, both for the shown text and in onChange.
 */
interface Props {
  name: BodySizeName;
  value?: number;
  onChange: (value?: number) => void;
}

export function BodySizeField({ name, value, onChange }: Props) {
  const { label, placeholder, unit, maxLength } = fields[name];
  const handleChangeText = (text: string) => {
    const size = Number.parseInt(text, 10);
    // Clearing the field gives NaN, which must not reach the parent as a size.
    if (Number.isNaN(size)) return onChange(undefined);
    // Shoe rounding starts at three digits. Typing 243 passes on 2, then 24, then 245. Rounding 24
    // to 25 would spoil the entry halfway.
    onChange(name === 'footSize' ? roundShoe(size) : size);
  };
  return (
    <View style={styles.field}>
      <BlackText fontSize={15} fontWeight="bold" text={label} />
      <View style={styles.row}>
        <TextInput
          accessibilityLabel={`${label}, ${unit}`}
          keyboardType="number-pad"
          maxLength={maxLength}
          onChangeText={handleChangeText}
          placeholder={placeholder}
          style={styles.input}
          value={value === undefined ? '' : String(value)}
        />
        <BlackText style={styles.unit} text={unit} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8, marginTop: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: {
    flex: 1,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorPalette.line,
    fontSize: 15,
    color: ColorPalette.text,
  },
  unit: { minWidth: 28 },
});
