import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type LayoutChangeEvent, View, type ViewProps } from 'react-native';
import { useIntersectionObserverContext } from './IntersectionObserverContext';
import type { ViewEntry } from './ViewObserver';

interface Props extends ViewProps {
  ref?: Ref<View>;
  /** How much of the view has to be visible, from 0 (any part) to 1. */
  intersectRatio?: number;
  /** How long the view has to be visible without scrolling before `onInView` is called, in milliseconds. */
  minimumViewTime?: number;
  onIntersect?: (entry: ViewEntry) => void;
  onInView?: (entry: ViewEntry) => void;
  onLeaveView?: (entry: ViewEntry) => void;
}

/** A view that reports when it scrolls into view. Needs an `IntersectionObserverProvider` around the list. */
export function InView({
  intersectRatio = 1,
  minimumViewTime,
  onIntersect,
  onInView,
  onLeaveView,
  onLayout,
  ref,
  ...viewProps
}: Props) {
  const observer = useIntersectionObserverContext();
  const view = useRef<View>(null);
  useImperativeHandle(ref, () => view.current!);
  const [isLaidOut, setIsLaidOut] = useState(false);
  const isInView = useRef(false);
  const callbacks = useRef({ onIntersect, onInView, onLeaveView });
  callbacks.current = { onIntersect, onInView, onLeaveView };

  useEffect(() => {
    if (!isLaidOut || !observer || !view.current) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const enter = (entry: ViewEntry) => {
      isInView.current = true;
      callbacks.current.onInView?.(entry);
    };
    const onEntry = (entry: ViewEntry) => {
      callbacks.current.onIntersect?.(entry);
      clearTimeout(timer);
      if (entry.intersecting) {
        if (minimumViewTime) timer = setTimeout(enter, minimumViewTime, entry);
        else enter(entry);
        return;
      }
      if (isInView.current) callbacks.current.onLeaveView?.(entry);
      isInView.current = false;
    };
    const stop = observer.observe({ view: view.current, ratio: intersectRatio, onEntry });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [observer, isLaidOut, intersectRatio, minimumViewTime]);

  return (
    <View
      collapsable={false}
      {...viewProps}
      ref={view}
      onLayout={(event: LayoutChangeEvent) => {
        onLayout?.(event);
        setIsLaidOut(true);
      }}
    />
  );
}
