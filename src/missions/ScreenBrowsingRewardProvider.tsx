import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { AppBrowsingRewardContext } from './AppBrowsingRewardContext';

type OnScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

interface Scrolling {
  onScroll: OnScroll;
  /** The user is browsing: the last event is less than a moment ago. */
  isScrolling: boolean;
}

export const ScreenBrowsingRewardContext = createContext<Scrolling>({
  onScroll: () => {},
  isScrolling: false,
});

/** For lists inside a screen that scroll by themselves: their scrolling counts, too. */
export const useScreenBrowsingRewardHandler = () => useContext(ScreenBrowsingRewardContext);

const scrollIdleMs = 950;

interface Props {
  /** The screen's own handler, which hears of every event. */
  onScroll?: OnScroll;
  /** Scrolling here earns nothing. */
  disabled?: boolean;
  children?: ReactNode;
  /** Draws the screen when there are no children. */
  render?: (scrolling: Scrolling) => ReactNode;
}

/** Lets the scrolling of one screen count towards the reward for browsing. */
export function ScreenBrowsingRewardProvider({ onScroll, disabled, children, render }: Props) {
  const app = useContext(AppBrowsingRewardContext);
  const [isScrolling, setIsScrolling] = useState(false);
  const idleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(idleTimer.current), []);

  const latestProps = useRef({ onScroll, disabled, app });
  latestProps.current = { onScroll, disabled, app };
  const [handleScroll] = useState<OnScroll>(() => (event: Parameters<OnScroll>[0]) => {
    const { onScroll, disabled, app } = latestProps.current;
    onScroll?.(event);
    if (disabled) return;
    app.onScroll();
    setIsScrolling(true);
    clearTimeout(idleTimer.current);
    idleTimer.current = setTimeout(setIsScrolling, scrollIdleMs, false);
  });

  const scrolling = useMemo(
    () => ({ onScroll: handleScroll, isScrolling }),
    [handleScroll, isScrolling],
  );
  return (
    <ScreenBrowsingRewardContext.Provider value={scrolling}>
      {children ?? render?.(scrolling)}
    </ScreenBrowsingRewardContext.Provider>
  );
}
