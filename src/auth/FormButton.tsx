import type { DimensionValue } from 'react-native';
import { BasicButton } from '../ui/BasicButton';

interface Props {
  text: string;
  onPress: () => void;
  /** Pale, and deaf to presses. */
  disabled?: boolean;
  width?: DimensionValue;
}

/** The next step of a form. */
export const FormButton = ({ text, onPress, disabled = false, width }: Props) => (
  <BasicButton
    borderRadius={8}
    disabled={disabled}
    fontSize={16}
    fontWeight="bold"
    height={48}
    onPress={onPress}
    red
    style={{ opacity: disabled ? 0.6 : 1 }}
    text={text}
    width={width}
  />
);
