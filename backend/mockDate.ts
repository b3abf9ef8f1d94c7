/** From now on whoever asks for the time is so far ahead. Moved again, as far as they were told last. Runs in a page as well. */
export function mockDate(ahead: number) {
  const place = globalThis as unknown as { timeAhead?: number };
  const isMoved = place.timeAhead !== undefined;
  place.timeAhead = ahead;
  if (isMoved) return;
  const MachineDate = Date;
  const now = () => MachineDate.now() + place.timeAhead!;
  globalThis.Date = new Proxy(MachineDate, {
    construct: (target, values, made) =>
      Reflect.construct(target, values.length ? values : [now()], made),
    apply: () => new MachineDate(now()).toString(),
    get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
  });
}
