/*
 * Measures the observed views against a frame and reports whether enough of each one is visible.
 * Nothing is reported until `setFrame` has provided a frame and `listen` has started the observer.
 * After that, `broadcast` checks all observed views at a limited rate, while `observe` checks a
 * new view at once. Both paths end in `checkViews`, which measures asynchronously and therefore
 * has to check the state again before it reports.
 */
import type { View } from 'react-native';

export interface ViewEntry {
  intersecting: boolean;
}

interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface ObservedView {
  view: View;
  /** How much of the view has to be visible, from 0 (any part) to 1. */
  ratio: number;
  /**
   * Runs after each completed check, even if the result is the same as before.
   */
  onEntry: (entry: ViewEntry) => void;
}

const measure = (view: View) =>
  new Promise<Frame>((resolve) => {
    view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
  });

/**
 * Zero means that the ranges only touch, and a negative result is the gap between them: a start of
 * 701 against a frame that ends at 700 gives -1.
 */
const overlap = (start: number, length: number, frameStart: number, frameLength: number) =>
  Math.min(start + length, frameStart + frameLength) - Math.max(start, frameStart);

/** Returns whether at least `ratio` of the view is visible. A view with zero height can also be visible. */
export function isIntersecting(view: Frame, frame: Frame, ratio: number) {
  const overlapX = overlap(view.x, view.width, frame.x, frame.width);
  const overlapY = overlap(view.y, view.height, frame.y, frame.height);
  if (overlapX < 0 || overlapY < 0) return false;
  // The minimum of 1 keeps a view without a height from having no area: 100 wide and 0 high counts
  // as 100 of 100.
  const visibleArea = Math.max(overlapX, 1) * Math.max(overlapY, 1);
  const totalArea = Math.max(view.width, 1) * Math.max(view.height, 1);
  // Subtracting 0.5 tolerates small rounding differences in the measured sizes.
  return ratio === 0 ? overlapX > 0 || overlapY > 0 : visibleArea >= totalArea * ratio - 0.5;
}

const throttleMs = 100;

export class ViewObserver {
  private frame: View | null = null;
  private readonly watched = new Set<ObservedView>();
  private isListening = false;
  private isThrottled = false;
  private hasPendingCheck = false;

  /**
   * An arrow function, because it is passed as a `ref` without its object.
   */
  setFrame = (frame: View | null) => {
    this.frame = frame;
  };

  listen() {
    this.isListening = true;
    this.broadcast();
    return () => {
      this.isListening = false;
    };
  }

  observe(watched: ObservedView) {
    this.watched.add(watched);
    // Skips the throttle, so a row that mounts between scroll events doesn't wait for the next
    // one.
    if (this.isListening) this.checkViews([watched]);
    return () => {
      this.watched.delete(watched);
    };
  }

  /** Checks which views are visible. Call this after the list has scrolled or its content has moved. */
  broadcast = () => {
    if (!this.isListening || !this.watched.size) return;
    if (this.isThrottled) {
      this.hasPendingCheck = true;
      return;
    }
    this.checkViews([...this.watched]);
    this.isThrottled = true;
    setTimeout(() => {
      this.isThrottled = false;
      // Without this check, the final position of a fast scroll would go unreported.
      if (this.hasPendingCheck) this.broadcast();
    }, throttleMs);
    this.hasPendingCheck = false;
  };

  private async checkViews(views: ObservedView[]) {
    if (!this.frame) return;
    const [frame, ...rects] = await Promise.all([
      measure(this.frame),
      ...views.map(async (observed) => ({ observed, rect: await measure(observed.view) })),
    ]);
    for (const { observed, rect } of rects) {
      // The view may have been removed, or the observer stopped, while the measurements were
      // running.
      if (!this.isListening || !this.watched.has(observed)) continue;
      observed.onEntry({ intersecting: isIntersecting(rect, frame, observed.ratio) });
    }
  }
}
