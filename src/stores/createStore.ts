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
  initialValue: Value;
  annotation?: AnnotationMapEntry;
  isByValue?: boolean;
  isUserScoped?: boolean;
}

const oneHourMs = 3_600_000;

/** Observers hear when the field gets a new value, not of a change inside it: writers store copies. */
export const byReference = <Value>(initialValue: Value): Field<Value> => ({
  initialValue,
  annotation: observableRef,
});
/**
 * The same, but an equal copy is no new value: the former one stays, and nobody hears of it. After an hour it counts as
 * new, because what is drawn of it may follow from the time as well: a coupon runs out today, a week as a member is over.
 */
export const byValue = <Value>(initialValue: Value): Field<Value> => ({
  ...byReference(initialValue),
  isByValue: true,
});
/** Observers also hear of changes inside the value. */
export const observedDeeply = <Value>(initialValue: Value): Field<Value> => ({
  initialValue,
  annotation: observableDeep,
});
/** Nobody hears of a change. */
export const unobserved = <Value>(initialValue: Value): Field<Value> => ({ initialValue });
/** Known to others by its name, and read by nothing here. Whoever begins to read it picks one of the above. */
export const writeOnly = unobserved;

/** What belongs to the member who is signed in: when somebody else is, the field is as at the start. */
export const userScoped = <Value>(field: Field<Value>): Field<Value> => ({
  ...field,
  isUserScoped: true,
});

const userScopedResets: (() => void)[] = [];
export const resetUserScopedFields = action(() => {
  for (const reset of userScopedResets) reset();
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
  const annotations: Record<string, AnnotationMapEntry> = {};
  for (const [name, field] of Object.entries<Field<unknown>>(fields)) {
    store[name] = field.initialValue;
    if (field.annotation) annotations[name] = field.annotation;
  }
  makeObservable(store, annotations);
  for (const [name, { initialValue, isByValue, isUserScoped }] of Object.entries<Field<unknown>>(
    fields,
  )) {
    let lastSetAt = 0;
    const set = action((value: unknown) => {
      const isRecent = isByValue && Math.abs(Date.now() - lastSetAt) < oneHourMs;
      if (isRecent && compareStructural(store[name], value)) return;
      lastSetAt = Date.now();
      store[name] = value;
    });
    store[`set${name.charAt(0).toUpperCase()}${name.slice(1)}`] = set;
    if (isUserScoped) userScopedResets.push(() => set(initialValue));
  }
  return store as Values & Setters<Values>;
}

type WithComputedValues<Members> = {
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
): Omit<Store, keyof Members> & WithComputedValues<Members> {
  for (const [name, member] of Object.entries(members)) {
    if (isComputed(member)) Object.defineProperty(store, name, { get: () => member.get() });
    else Object.assign(store, { [name]: member });
  }
  return store as never;
}
