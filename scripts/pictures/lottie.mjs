// Generates Lottie animations from SVG drawings.

const round = (number) => Math.round(number * 10) / 10;

/**
 * Goes two thirds of the way from the first point to the second: [0, 0] and [30, 60] give [20,
 * 40].
 */
const towards = ([x, y], [toX, toY]) => [x + ((toX - x) * 2) / 3, y + ((toY - y) * 2) / 3];

/** Returns the control points of a segment. */
function handlesOf(command, from, points) {
  const to = points.at(-1);
  if (command === 'C') return points;
  // A quadratic curve stays the same as a cubic one if each handle lies two thirds of the way from
  // its end to the single control point. For a line, the handles coincide with its ends, so their
  // offsets become zero.
  return command === 'Q' ? [towards(from, points[0]), towards(to, points[0])] : [from, to];
}

/** Converts an SVG path to Lottie's format. Control points are relative to their vertex. */
function outlinesOf(path, [a, b, c, d, e, f]) {
  const outlines = [];
  // Reads one segment for each letter, so the path must repeat letters, use absolute coordinates
  // and separate numbers with whitespace.
  for (const [, command, numbers] of path.matchAll(/([MLQCZ])([^MLQCZ]*)/g)) {
    const values = numbers.trim().split(/\s+/).map(Number);
    const points = [];
    // `Z` has no numbers, but its empty text still becomes [0]. The bound drops this lone value,
    // so no point results.
    for (let i = 0; i + 1 < values.length; i += 2) {
      const [x, y] = [values[i], values[i + 1]];
      points.push([a * x + c * y + e, b * x + d * y + f]);
    }
    const outline = outlines.at(-1);
    if (command === 'M') outlines.push({ i: [[0, 0]], o: [[0, 0]], v: points, c: false });
    else if (command === 'Z') outline.c = true;
    else {
      const last = outline.v.at(-1);
      const point = points.at(-1);
      const [leaving, arriving] = handlesOf(command, last, points);
      // The previous vertex got a zero handle, because its outgoing curve is known only now. `M 0
      // 0 Q 30 60 60 0` sets it to [20, 40] and the new vertex's incoming handle to [-20, 40].
      outline.o[outline.o.length - 1] = [leaving[0] - last[0], leaving[1] - last[1]];
      outline.i.push([arriving[0] - point[0], arriving[1] - point[1]]);
      outline.o.push([0, 0]);
      outline.v.push(point);
    }
  }
  for (const outline of outlines) {
    for (const key of ['i', 'o', 'v']) outline[key] = outline[key].map((point) => point.map(round));
  }
  return outlines;
}

const still = (value) => ({ a: 0, k: value });
/**
 * Needs six hex digits. The appended 1 is the alpha, so '#FFFFFF' gives [1, 1, 1, 1].
 */
const color = (hex) =>
  still([1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255).concat(1));
const noMove = {
  ty: 'tr',
  p: still([0, 0]),
  a: still([0, 0]),
  s: still([100, 100]),
  r: still(0),
  o: still(100),
};

/** Converts a simplified SVG to Lottie shapes. The topmost shape comes first. */
function shapesOf(svg) {
  const shapes = [];
  const groups = [{ matrix: [1, 0, 0, 1, 0, 0], opacity: 1 }];
  // Any closing tag pops a group, so paths must be self-closing.
  for (const [, end, tag, text] of svg.matchAll(/<(\/?)(g|path)\b([^>]*)>/g)) {
    // The leading space keeps `opacity` from matching inside `fill-opacity`.
    const read = (name) => text.match(new RegExp(` ${name}="([^"]*)"`))?.[1];
    const outer = groups.at(-1);
    const opacity = outer.opacity * Number(read('opacity') ?? 1);
    if (end) groups.pop();
    else if (tag === 'g') {
      const [a, b, c, d, e, f] = read('transform')
        ?.match(/-?[\d.]+(?:e-?\d+)?/g)
        .map(Number) ?? [1, 0, 0, 1, 0, 0];
      const [A, B, C, D, E, F] = outer.matrix;
      // Applies the inner matrix first: a move by 5 inside a group scaled by 2 becomes a move by
      // 10.
      const matrix = [
        A * a + C * b,
        B * a + D * b,
        A * c + C * d,
        B * c + D * d,
        A * e + C * f + E,
        B * e + D * f + F,
      ];
      groups.push({ matrix, opacity });
    } else {
      const { matrix } = outer;
      // The root of the determinant is the mean scale, so [2, 0, 0, 2, 0, 0] doubles stroke
      // widths.
      const scale = Math.sqrt(Math.abs(matrix[0] * matrix[3] - matrix[1] * matrix[2]));
      const paints = [];
      const [fill, stroke] = [read('fill'), read('stroke')];
      if (stroke?.startsWith('#')) {
        const width = still(round(Number(read('stroke-width') ?? 1) * scale));
        const shown = still(100 * opacity * Number(read('stroke-opacity') ?? 1));
        paints.push({ ty: 'st', c: color(stroke), o: shown, w: width, lc: 2, lj: 2 });
      }
      if (fill?.startsWith('#')) {
        const shown = still(100 * opacity * Number(read('fill-opacity') ?? 1));
        const rule = read('fill-rule') === 'evenodd' ? 2 : 1;
        paints.push({ ty: 'fl', c: color(fill), o: shown, r: rule });
      }
      const outlines = outlinesOf(read('d'), matrix);
      const paths = outlines.map((outline) => ({ ty: 'sh', ks: still(outline) }));
      // Later SVG elements cover earlier ones, while Lottie draws the first on top, hence
      // `unshift`. The stroke precedes the fill for the same reason.
      if (paints.length) shapes.unshift({ ty: 'gr', it: [...paths, ...paints, noMove] });
    }
  }
  return shapes;
}

/** Converts pairs of a frame number and a value to keyframes with easing. */
function moving(steps) {
  const values = steps.map(([frame, value]) => ({
    t: frame,
    s: [value].flat(),
    i: { x: [0.4], y: [1] },
    o: { x: [0.4], y: [0] },
  }));
  return steps.length === 1 ? still(steps[0][1]) : { a: 1, k: values };
}

/** Returns a Lottie animation. `actors` are ordered from front to back. `size` and `shown` are in percent. */
export function lottieDocument({ width, height, frames, actors }, simplify) {
  // The anchor is the drawing's centre, so `at` places that centre, and `turn` and `size` work
  // around it.
  const layers = actors.map(
    ({ drawing, at, size = [[0, 100]], turn = [[0, 0]], shown = [[0, 100]] }, index) => ({
      ty: 4,
      ind: index + 1,
      ip: 0,
      op: frames,
      st: 0,
      sr: 1,
      ks: {
        a: still([drawing.width / 2, drawing.height / 2]),
        p: moving(at),
        s: moving(size.map(([frame, share]) => [frame, [share, share]])),
        r: moving(turn),
        o: moving(shown),
      },
      shapes: shapesOf(simplify(drawing)),
    }),
  );
  return { v: '5.7.0', fr: 30, ip: 0, op: frames, w: width, h: height, assets: [], layers };
}
