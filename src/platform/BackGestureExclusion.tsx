import { requireNativeView, requireOptionalNativeModule } from 'expo';
import type { ViewProps } from 'react-native';

// From the folder `modules`. Older builds of the app lack this module, but get this script by an over-the-air update.
const NativeDragStart =
  requireOptionalNativeModule('DragStart') && requireNativeView<ViewProps>('DragStart');

/**
 * An empty view to put behind content that can be dragged sideways. Without it, a drag that begins near the edge of the
 * screen would trigger Android's back gesture.
 */
export const BackGestureExclusion = ({ style }: Pick<ViewProps, 'style'>) =>
  NativeDragStart && <NativeDragStart style={style} />;
