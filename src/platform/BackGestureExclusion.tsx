import { requireNativeView, requireOptionalNativeModule } from 'expo';
import type { ViewProps } from 'react-native';

// Optional, because older builds of the app lack this native module.
const NativeDragStart =
  requireOptionalNativeModule('DragStart') && requireNativeView<ViewProps>('DragStart');

/** Turns off Android's back gesture in its area. Put it behind content that can be dragged sideways. */
export const BackGestureExclusion = ({ style }: Pick<ViewProps, 'style'>) =>
  NativeDragStart && <NativeDragStart style={style} />;
