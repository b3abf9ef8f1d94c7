import { type ComponentProps, type ReactNode, useState } from 'react';
import { InView } from './InView';

interface Props extends ComponentProps<typeof InView> {
  /** Stands there while the content does not. */
  fallback?: ReactNode;
  /** Draws the content instead of `children`. */
  render?: (state: { inView: boolean }) => ReactNode;
  /** What has been in sight once counts as in sight for good. */
  once?: boolean;
  /** Shows the content in any case: it only learns whether it is in sight. */
  forceRender?: boolean;
}

/** A section that knows whether the user sees it, inside an `IntersectionObserverProvider`. */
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
