/**
 * Moves `Date` ahead by `offsetMs`. Must not use imports or outer variables, because journeys also run this function in
 * the page.
 */
export function setDateOffset(offsetMs: number) {
  const globals = globalThis as unknown as { timeAhead?: number };
  const isMoved = globals.timeAhead !== undefined;
  globals.timeAhead = offsetMs;
  if (isMoved) return;
  const RealDate = Date;
  const now = () => RealDate.now() + globals.timeAhead!;
  globalThis.Date = new Proxy(RealDate, {
    construct: (target, values, newTarget) =>
      Reflect.construct(target, values.length ? values : [now()], newTarget),
    apply: () => new RealDate(now()).toString(),
    get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
  });
}
