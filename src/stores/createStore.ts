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

/**
 * Notifies observers when the field gets a new value, not when the value is changed in place. So always store a changed
 * copy.
 */
export const byReference = <Value>(initialValue: Value): Field<Value> => ({
  initialValue,
  annotation: observableRef,
});
/**
 * Like `byReference`, but ignores a new value that equals the old one. After an hour it accepts an equal value too.
 * Observers may also depend on the time, for example when a coupon expires.
 */
export const byValue = <Value>(initialValue: Value): Field<Value> => ({
  ...byReference(initialValue),
  isByValue: true,
});
/** Also notifies observers of changes inside the value. */
export const observedDeeply = <Value>(initialValue: Value): Field<Value> => ({
  initialValue,
  annotation: observableDeep,
});
/** Never notifies observers. */
export const unobserved = <Value>(initialValue: Value): Field<Value> => ({ initialValue });
/**
 * For fields that this app only writes (see "Why is there unused code?" in CONTRIBUTING.md). If you start to read one,
 * declare it with another function, such as `byReference`.
 */
export const writeOnly = unobserved;

/**
 * For data of the current user. When another user signs in, the field gets its initial value back, unless the previous
 * user was a guest.
 */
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

/** Creates a store with these fields and a setter for each: `userInfo` comes with `setUserInfo`. */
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
 * Adds methods, and computed values that are read like fields. A method can replace the plain setter of the same name.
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
