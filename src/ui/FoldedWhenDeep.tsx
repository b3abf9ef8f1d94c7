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
const mostAbove = 4;

/** So many screens of one name stay open, besides those that nobody would find again. */
const mostOpen = 10;

const Choice = createContext({ isMade: false });

/** Whoever notes there that a choice `isMade` keeps the screen open, however many follow it. */
export const useChoiceHere = () => useContext(Choice);

const Folded = createContext(false);

/** Whether the screen lies so far down that only the room of what it shows has to be there. */
export const useIsFolded = () => useContext(Folded);

interface Props {
  /** Whoever looks for the screen later on gets there without it, and sees the same. */
  isFoundAgain: boolean;
  children: ReactNode;
}

/**
 * Around a screen that opens from itself again and again, as products do: a phone ends an application that keeps all of
 * them. Far down, lists and sections within give up what they show. Their place, and whatever the buyer has chosen, typed or
 * scrolled, stays, and on the way back they are drawn again before anybody sees them. The oldest ones close, if another way
 * to them shows the same.
 */
export function FoldedWhenDeep({ isFoundAgain, children }: Props) {
  const { key, name } = useRoute();
  const close = useCloseScreen();
  const isFocused = useIsFocused();
  const [choice] = useState({ isMade: false });
  const isDeep = useNavigationState(({ routes }) =>
    routes.slice(0, -mostAbove - 1).some((route) => route.key === key),
  );
  const isOld = useNavigationState(({ routes }) =>
    routes
      .filter((route) => route.name === name)
      .slice(0, -mostOpen)
      .some((route) => route.key === key),
  );
  // The buyer's next press goes first, unless they have come back to this very screen sooner than that.
  const isFolded = useDeferredValue(isDeep) && !isFocused;
  const isOver = useDeferredValue(isOld) && isOld;
  useEffect(() => {
    if (isOver && isFoundAgain && !choice.isMade) close();
  }, [isOver, isFoundAgain, choice, close]);
  return (
    <Choice value={choice}>
      <Folded value={isFolded}>{children}</Folded>
    </Choice>
  );
}

/** A view that gives up its content there. Nothing in it may remember what the buyer does. */
export function Foldable({ children, onLayout, style, ...viewProps }: ViewProps) {
  const isFolded = useIsFolded();
  const height = useRef<number>(undefined);
  return (
    <View
      {...viewProps}
      onLayout={(event) => {
        height.current = event.nativeEvent.layout.height;
        onLayout?.(event);
      }}
      style={[style, isFolded && { height: height.current }]}
    >
      {!isFolded && children}
    </View>
  );
}
