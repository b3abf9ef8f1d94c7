import { requireNativeView, requireOptionalNativeModule } from 'expo';
import type { ViewProps } from 'react-native';

// Older builds of the app lack this native module, but still receive updates of this script.
const NativeDragStart =
  requireOptionalNativeModule('DragStart') && requireNativeView<ViewProps>('DragStart');

/**
 * An empty view behind content that can be dragged sideways. Without this view, a drag that begins near the edge of the
 * screen would trigger Android's back gesture.
 */
export const BackGestureExclusion = ({ style }: Pick<ViewProps, 'style'>) =>
  NativeDragStart && <NativeDragStart style={style} />;
