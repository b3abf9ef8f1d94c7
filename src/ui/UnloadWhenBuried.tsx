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

/** So many screens may lie over one that stays drawn: who goes back seldom outruns the drawing of the others. */
const maxScreensAbove = 4;

/** So many screens of one name stay open, besides those that nobody would find again. */
const maxOpenScreens = 10;

const KeepOpenContext = createContext({ shouldKeepOpen: false });

/** Whoever notes there that a choice `shouldKeepOpen` keeps the screen open, however many follow it. */
export const useKeepOpenFlag = () => useContext(KeepOpenContext);

const UnloadedContext = createContext(false);

/** Whether the screen lies so far down that only the room of what it shows has to be there. */
export const useIsUnloaded = () => useContext(UnloadedContext);

interface Props {
  /** Whoever looks for the screen later on gets there without it, and sees the same. */
  canBeReopened: boolean;
  children: ReactNode;
}

/**
 * Around a screen that opens from itself again and again, as products do: a phone ends an application that keeps all of
 * them. Far down, lists and sections within give up what they show. Their place, and whatever the buyer has chosen, typed or
 * scrolled, stays, and on the way back they are drawn again before anybody sees them. The oldest ones close, if another way
 * to them shows the same.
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
  // The buyer's next press goes first, unless they have come back to this very screen sooner than that.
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

/** A view that gives up its content there. Nothing in it may remember what the buyer does. */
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
