import { type ComponentProps, type ReactNode, useState } from 'react';
import { InView } from './InView';

interface Props extends ComponentProps<typeof InView> {
  fallback?: ReactNode;
  /** Used instead of `children`. */
  render?: (state: { inView: boolean }) => ReactNode;
  /** Whether `inView` stays `true` after the view was visible once. */
  once?: boolean;
  /** Renders the content even while the view isn't visible. */
  forceRender?: boolean;
}

/**
 * By default, renders the content only while the view is visible. Needs an `IntersectionObserverProvider` around the
 * list.
 */
export function LazyRenderInView({
  fallback,
  render,
  once = false,
  forceRender = false,
  onIntersect,
  children,
  ...viewProps
}: Props) {
  const [inView, setInView] = useState(false);
  const content = () => (render ? render({ inView }) : children);
  return (
    <InView
      {...viewProps}
      onIntersect={(entry) => {
        onIntersect?.(entry);
        setInView((wasInView) => (once && wasInView) || entry.intersecting);
      }}
    >
      {forceRender || inView ? content() : fallback}
    </InView>
  );
}
