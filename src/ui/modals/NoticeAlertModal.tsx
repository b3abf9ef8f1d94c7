import { useAppNavigation } from '../../navigation/useAppNavigation';
import { Dialog } from './Dialog';

interface Props {
  visible: boolean;
  title?: string;
  message?: string;
  /** The dialog is shown only if it has a title and a button text. */
  buttonText?: string;
  onPressButton?: () => void;
  subButtonText?: string;
  onPressSubButton?: () => void;
}

/** A dialog without a dimmed background. The back key leaves the screen. */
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
      // The back key only leaves the screen. It doesn't call `onPressButton`, because this function may accept an
      // offer.
      onBackKey={goBack}
      title={title}
      visible={visible}
    />
  );
}
