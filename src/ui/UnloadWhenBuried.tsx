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
 * Screens with more than this many on top are unloaded. Users rarely go back so fast that they see one before it is
 * rendered again.
 */
const maxScreensAbove = 4;

/** Beyond this number of screens with the same name, the oldest ones close. */
const maxOpenScreens = 10;

const KeepOpenContext = createContext({ shouldKeepOpen: false });

/**
 * Returns a flag of the screen. Set its `shouldKeepOpen` once the user has selected something: the screen then stays
 * open, however many follow it.
 */
export const useKeepOpenFlag = () => useContext(KeepOpenContext);

const UnloadedContext = createContext(false);

/** Returns whether the screen is unloaded: only the space of its content is needed. */
export const useIsUnloaded = () => useContext(UnloadedContext);

interface Props {
  /** Whether opening the screen again shows the same content. */
  canBeReopened: boolean;
  children: ReactNode;
}

/**
 * Saves memory around a screen that opens itself again and again, such as a product: Android kills an app that keeps
 * all of them. Far below the top screen, lists and sections unload their content. They keep their space, the scroll
 * position and everything the user has selected or typed, and render again before the user is back. The oldest screens
 * close if they can be reopened.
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

/**
 * A `View` without content while the screen is unloaded. Nothing inside may keep user input in its state: it would be
 * lost.
 */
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
