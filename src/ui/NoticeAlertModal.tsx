import { useAppNavigation } from '../navigation/useAppNavigation';
import { Dialog } from './Dialog';

interface Props {
  visible: boolean;
  title?: string;
  message?: string;
  /** Without a title or a text on its button there is no notice. */
  buttonText?: string;
  onPressButton?: () => void;
  subButtonText?: string;
  onPressSubButton?: () => void;
}

/** A notice that is part of what a screen tells: the screen stays bright behind it. */
export function NoticeAlertModal({
  visible,
  title,
  message,
  buttonText,
  onPressButton,
  subButtonText,
  onPressSubButton,
}: Props) {
  const { goBack } = useAppNavigation();
  if (!title || !buttonText) return null;
  const main = { text: buttonText, onPress: onPressButton, color: '#15803D' };
  return (
    <Dialog
      buttons={
        subButtonText
          ? [{ text: subButtonText, onPress: onPressSubButton, isSecondary: true }, main]
          : [main]
      }
      closeOnTapOutside={false}
      backdropOpacity={0}
      message={message}
      // Whoever only wants to leave must not take what the button offers.
      onBackKey={goBack}
      title={title}
      visible={visible}
    />
  );
}
