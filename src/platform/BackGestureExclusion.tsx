import { requireNativeView, requireOptionalNativeModule } from 'expo';
import type { ViewProps } from 'react-native';

// Ours, from the folder `modules`. A build that got this script by an update may have none.
const NativeDragStart =
  requireOptionalNativeModule('DragStart') && requireNativeView<ViewProps>('DragStart');

/**
 * An empty place below something that is dragged sideways. Near the edges of the screen the system would take the finger
 * for its gesture that leads back.
 */
export const BackGestureExclusion = ({ style }: Pick<ViewProps, 'style'>) =>
  NativeDragStart && <NativeDragStart style={style} />;
