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
  /** Stays `true` for about a second after each scroll event. */
  isScrolling: boolean;
}

export const ScreenBrowsingRewardContext = createContext<Scrolling>({
  onScroll: () => {},
  isScrolling: false,
});

/** The lists on the screen call `onScroll`. The reward banner reads `isScrolling`. */
export const useScreenBrowsingRewardHandler = () => useContext(ScreenBrowsingRewardContext);

const scrollIdleMs = 950;

interface Props {
  /** Gets every scroll event, even if `disabled`. */
  onScroll?: OnScroll;
  /** If `true`, scrolling on this screen doesn't count. */
  disabled?: boolean;
  children?: ReactNode;
  /** Used if there are no `children`. */
  render?: (scrolling: Scrolling) => ReactNode;
}

/** Counts scrolling on one screen towards the browsing reward. */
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
