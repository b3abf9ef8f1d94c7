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

interface Watched {
  view: View;
  /** How much of the view has to be seen, from 0 (any bit of it) to 1. */
  ratio: number;
  onEntry: (entry: ViewEntry) => void;
}

const measure = (view: View) =>
  new Promise<Frame>((done) => {
    view.measureInWindow((x, y, width, height) => done({ x, y, width, height }));
  });

const overlap = (start: number, length: number, frameStart: number, frameLength: number) =>
  Math.min(start + length, frameStart + frameLength) - Math.max(start, frameStart);

/** A view of no width or height still has a place. */
export function isIntersecting(view: Frame, frame: Frame, ratio: number) {
  const across = overlap(view.x, view.width, frame.x, frame.width);
  const down = overlap(view.y, view.height, frame.y, frame.height);
  if (across < 0 || down < 0) return false;
  const seen = Math.max(across, 1) * Math.max(down, 1);
  const whole = Math.max(view.width, 1) * Math.max(view.height, 1);
  return ratio === 0 ? across > 0 || down > 0 : seen >= whole * ratio - 0.5;
}

const throttleMs = 100;

/** Tells views inside a scrolling frame whether they can be seen. It looks only when the frame has moved. */
export class ViewObserver {
  private frame: View | null = null;
  private readonly watched = new Set<Watched>();
  private isListening = false;
  private isResting = false;
  private isMissed = false;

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

  observe(watched: Watched) {
    this.watched.add(watched);
    if (this.isListening) this.test([watched]);
    return () => {
      this.watched.delete(watched);
    };
  }

  /** Something moved: the frame was scrolled, or a row inside it. */
  broadcast = () => {
    if (!this.isListening || !this.watched.size) return;
    if (this.isResting) {
      this.isMissed = true;
      return;
    }
    this.test([...this.watched]);
    this.isResting = true;
    setTimeout(() => {
      this.isResting = false;
      if (this.isMissed) this.broadcast();
    }, throttleMs);
    this.isMissed = false;
  };

  private async test(candidates: Watched[]) {
    if (!this.frame) return;
    const [frame, ...places] = await Promise.all([
      measure(this.frame),
      ...candidates.map(async (each) => ({ each, place: await measure(each.view) })),
    ]);
    for (const { each, place } of places) {
      if (!this.isListening || !this.watched.has(each)) continue;
      each.onEntry({ intersecting: isIntersecting(place, frame, each.ratio) });
    }
  }
}
