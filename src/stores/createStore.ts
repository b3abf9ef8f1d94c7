import {
  type AnnotationMapEntry,
  action,
  compareStructural,
  type IComputedValue,
  isComputed,
  makeObservable,
  observableDeep,
  observableRef,
} from 'mobx';

interface Field<Value> {
  start: Value;
  observed?: AnnotationMapEntry;
  isByValue?: boolean;
  isUserScoped?: boolean;
}

const hour = 3_600_000;

/** Observers hear when the field gets a new value, not of a change inside it: writers store copies. */
export const byReference = <Value>(start: Value): Field<Value> => ({
  start,
  observed: observableRef,
});
/**
 * The same, but an equal copy is no new value: the former one stays, and nobody hears of it. After an hour it counts as
 * new, because what is drawn of it may follow from the time as well: a coupon runs out today, a week as a member is over.
 */
export const byValue = <Value>(start: Value): Field<Value> => ({
  ...byReference(start),
  isByValue: true,
});
/** Observers also hear of changes inside the value. */
export const deeply = <Value>(start: Value): Field<Value> => ({
  start,
  observed: observableDeep,
});
/** Nobody hears of a change. */
export const unobserved = <Value>(start: Value): Field<Value> => ({ start });
/** Known to others by its name, and read by nothing here. Whoever begins to read it picks one of the above. */
export const writeOnly = unobserved;

/** What belongs to the member who is signed in: when somebody else is, the field is as at the start. */
export const userScoped = <Value>(field: Field<Value>): Field<Value> => ({
  ...field,
  isUserScoped: true,
});

const userScopedResets: (() => void)[] = [];
export const resetUserScoped = action(() => {
  for (const beginAnew of userScopedResets) beginAnew();
});

type Setters<Values> = {
  [Name in keyof Values & string as `set${Capitalize<Name>}`]: (value: Values[Name]) => void;
};

/** A store holds its fields, and for each a setter: `userInfo` comes with `setUserInfo`. */
export function createStore<Values extends object>(
  fields: {
    [Name in keyof Values]: Field<Values[Name]>;
  },
): Values & Setters<Values> {
  const store: Record<string, unknown> = {};
  const observed: Record<string, AnnotationMapEntry> = {};
  for (const [name, field] of Object.entries<Field<unknown>>(fields)) {
    store[name] = field.start;
    if (field.observed) observed[name] = field.observed;
  }
  makeObservable(store, observed);
  for (const [name, { start, isByValue: isByContent, isUserScoped: isOfMember }] of Object.entries<
    Field<unknown>
  >(fields)) {
    let setAt = 0;
    const set = action((value: unknown) => {
      const isRecent = isByContent && Math.abs(Date.now() - setAt) < hour;
      if (isRecent && compareStructural(store[name], value)) return;
      setAt = Date.now();
      store[name] = value;
    });
    store[`set${name.charAt(0).toUpperCase()}${name.slice(1)}`] = set;
    if (isOfMember) userScopedResets.push(() => set(start));
  }
  return store as Values & Setters<Values>;
}

type Read<Members> = {
  [Name in keyof Members]: Members[Name] extends IComputedValue<infer Value>
    ? Value
    : Members[Name];
};

/**
 * Adds operations, and computed values that read like fields. An operation that is named like a plain setter takes its
 * place.
 */
export function extendStore<Store extends object, Members extends object>(
  store: Store,
  members: Members,
): Omit<Store, keyof Members> & Read<Members> {
  for (const [name, member] of Object.entries(members)) {
    if (isComputed(member)) Object.defineProperty(store, name, { get: () => member.get() });
    else Object.assign(store, { [name]: member });
  }
  return store as never;
}
