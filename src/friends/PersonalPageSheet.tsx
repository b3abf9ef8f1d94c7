/*
 * Shows the pressed user's profile in a sheet that the parent opens and closes through `visible`
 * and `onClose`.
 */
import { View } from 'react-native';
import { Sheet } from '../ui/modals/Sheet';
import { PersonalPageSheetContent } from './PersonalPageSheetContent';

/**
 * A minimum, so longer content can still grow.
 */
const height = 270;

/** The profile of a user. */
export const PersonalPageSheet = ({
  visible,
  onClose,
}: {
  visible: boolean;
  onClose: () => void;
}) => (
  <Sheet
    borderRadius={16}
    hasCloseButton
    closeOnDrag={false}
    name="프로필"
    onClose={onClose}
    visible={visible}
  >
    <View style={{ minHeight: height }}>
      <PersonalPageSheetContent />
    </View>
  </Sheet>
);
