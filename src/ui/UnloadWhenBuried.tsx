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
import { useCloseScreen } from '../navigation/useCloseScreen';

/**
 * A screen is unloaded if more than this number of screens are above it. Users rarely go back so fast that they see an
 * unloaded screen.
 */
const maxScreensAbove = 4;

/** If more screens with the same name are open, the oldest ones close if they can be reopened. */
const maxOpenScreens = 10;

const KeepOpenContext = createContext({ shouldKeepOpen: false });

/**
 * Returns an object that belongs to the screen. Set its `shouldKeepOpen` once the user has selected something. The
 * screen then stays open, even if many screens follow.
 */
export const useKeepOpenFlag = () => useContext(KeepOpenContext);

const UnloadedContext = createContext(false);

/** Returns whether the screen is unloaded. If so, lists and sections render only an empty space of the same size. */
export const useIsUnloaded = () => useContext(UnloadedContext);

interface Props {
  /** Whether opening the screen again shows the same content. */
  canBeReopened: boolean;
  children: ReactNode;
}

/**
 * Saves memory when many screens are open, so that Android doesn't kill the app. Far below the top screen, lists and
 * `UnloadableView`s are empty until the user comes near them again. The oldest screens close if they can be reopened.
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
  // Deferred, so that the user's next tap is handled first. Never true on the focused screen.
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

/** A `View` that is empty while the screen is unloaded. Its content loses its state, so don't use it for user input. */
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
