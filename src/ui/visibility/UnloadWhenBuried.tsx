import { useIsFocused, useNavigationState, useRoute } from '@react-navigation/native';
import {
  createContext,
  type ReactNode,
  useContext,
  useDeferredValue,
  useEffect,
  useRef,
  useState,
} from 'react';
import { View, type ViewProps } from 'react-native';
import { useCloseScreen } from '../../navigation/useCloseScreen';

/** A screen is unloaded when more screens than this are above it. */
const maxScreensAbove = 4;

/**
 * The maximum number of open screens with the same route name. Beyond it, the oldest ones close, unless their content
 * would be lost.
 */
const maxOpenScreens = 10;

const KeepOpenContext = createContext({ shouldKeepOpen: false });

/** Set `shouldKeepOpen` when the user has selected something that would be lost if the screen closed. */
export const useKeepOpenFlag = () => useContext(KeepOpenContext);

const UnloadedContext = createContext(false);

/**
 * Returns whether this screen is unloaded. List rows and most sections of an unloaded screen render only an empty space
 * of the same size.
 */
export const useIsUnloaded = () => useContext(UnloadedContext);

interface Props {
  /** Whether the screen shows the same content if it is closed and opened again. */
  canBeReopened: boolean;
  children: ReactNode;
}

/**
 * Saves memory when many screens are open, so that Android doesn't kill the app. Screens deep in the stack become
 * almost empty, and the oldest screens close.
 */
export function UnloadWhenBuried({ canBeReopened, children }: Props) {
  const { key, name } = useRoute();
  const close = useCloseScreen();
  const isFocused = useIsFocused();
  const [keepOpenFlag] = useState({ shouldKeepOpen: false });
  const isBuried = useNavigationState(({ routes }) =>
    routes.slice(0, -maxScreensAbove - 1).some((route) => route.key === key),
  );
  const isBeyondLimit = useNavigationState(({ routes }) =>
    routes
      .filter((route) => route.name === name)
      .slice(0, -maxOpenScreens)
      .some((route) => route.key === key),
  );
  // Deferred, so that the user's next tap is handled first.
  const isUnloaded = useDeferredValue(isBuried) && !isFocused;
  const shouldClose = useDeferredValue(isBeyondLimit) && isBeyondLimit;
  useEffect(() => {
    if (shouldClose && canBeReopened && !keepOpenFlag.shouldKeepOpen) close();
  }, [shouldClose, canBeReopened, keepOpenFlag, close]);
  return (
    <KeepOpenContext value={keepOpenFlag}>
      <UnloadedContext value={isUnloaded}>{children}</UnloadedContext>
    </KeepOpenContext>
  );
}

/** A view that is empty while its screen is deep in the stack. The content loses its local state. */
export function UnloadableView({ children, onLayout, style, ...viewProps }: ViewProps) {
  const isUnloaded = useIsUnloaded();
  const height = useRef<number>(undefined);
  return (
    <View
      {...viewProps}
      onLayout={(event) => {
        height.current = event.nativeEvent.layout.height;
        onLayout?.(event);
      }}
      style={[style, isUnloaded && { height: height.current }]}
    >
      {!isUnloaded && children}
    </View>
  );
}
