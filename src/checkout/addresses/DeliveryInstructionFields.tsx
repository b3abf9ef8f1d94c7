/*
 * Renders two radio groups, for the entrance code and for the way of delivery, each with a text
 * field that appears with its last option. No state is held here: the parent owns the form, and a
 * press or an edit sends it just the changed fields, which it has to merge.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { RoundCheckbox } from '../../ui/inputs/RoundCheckbox';
import { BlackText } from '../../ui/text/BlackText';
import { LabeledField } from '../LabeledField';
import type { AddressForm } from './AddressForm';
import { TextField } from './TextField';

interface Option {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

interface GroupProps {
  label: string;
  /**
   * The order matters: the option that needs text has to come last. The texts must be unique
   * within a group, as they serve as keys.
   */
  options: Option[];
  /** Placeholder of the text field, which appears when the last option is selected. */
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
}

const OptionGroup = ({ label, options, placeholder, value, onChangeText }: GroupProps) => (
  <LabeledField label={label}>
    <View accessibilityLabel={label} accessibilityRole="radiogroup" style={styles.row}>
      {options.map(({ text, isSelected, onPress }) => (
        <Touchable
          accessibilityRole="radio"
          aria-checked={isSelected}
          key={text}
          onPress={onPress}
          style={styles.option}
        >
          <RoundCheckbox checked={isSelected} size={20} />
          <BlackText fontSize={15} text={text} />
        </Touchable>
      ))}
      {options.at(-1)?.isSelected && (
        <TextField
          accessibilityLabel={label}
          onChangeText={onChangeText}
          placeholder={placeholder}
          style={styles.text}
          value={value}
        />
      )}
    </View>
  </LabeledField>
);

interface Props {
  form: AddressForm;
  onChange: (changes: Partial<AddressForm>) => void;
}

export const DeliveryInstructionFields = ({ form, onChange }: Props) => (
  <>
    <OptionGroup
      label="공동현관 비밀번호"
      onChangeText={(frontDoorPassword) => onChange({ frontDoorPassword })}
      options={[
        {
          text: '없음',
          isSelected: !form.hasCode,
          // Clears the code along with the choice. `saveAddress` sends `frontDoorPassword` but not
          // `hasCode`, so a code left behind in the hidden field would be sent with the address.
          onPress: () => onChange({ hasCode: false, frontDoorPassword: '' }),
        },
        { text: '비밀번호', isSelected: form.hasCode, onPress: () => onChange({ hasCode: true }) },
      ]}
      placeholder="#0000"
      value={form.frontDoorPassword}
    />
    <OptionGroup
      label="배송 수령 방식"
      onChangeText={(detailForReceivingMethod) => onChange({ detailForReceivingMethod })}
      options={[
        {
          text: '문 앞',
          isSelected: form.receivingMethod === 'door',
          // Likewise removes a text that is no longer visible, which would otherwise be sent along
          // with 'door'.
          onPress: () => onChange({ receivingMethod: 'door', detailForReceivingMethod: '' }),
        },
        {
          text: '직접 입력',
          isSelected: form.receivingMethod === 'etc',
          // Leaves the text for the user to fill in; `saveAddress` refuses 'etc' without it.
          onPress: () => onChange({ receivingMethod: 'etc' }),
        },
      ]}
      placeholder="직접 입력하기"
      value={form.detailForReceivingMethod}
    />
  </>
);

/**
 * `minWidth: 0` lets the text field shrink to the space left beside the options.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 16 },
  option: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flex: 1, minWidth: 0, width: 'auto' },
});
