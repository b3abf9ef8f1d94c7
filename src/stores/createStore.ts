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

/** Doesn't notify observers of changes inside the value. Store a changed copy instead. */
export const byReference = <Value>(initialValue: Value): Field<Value> => ({
  initialValue,
  annotation: observableRef,
});
/** Setting an equal value doesn't notify observers, unless the last change is more than an hour old. */
export const byValue = <Value>(initialValue: Value): Field<Value> => ({
  ...byReference(initialValue),
  isByValue: true,
});
/** Notifies observers when the value is replaced or changed in place. */
export const observedDeeply = <Value>(initialValue: Value): Field<Value> => ({
  initialValue,
  annotation: observableDeep,
});
/** Changes of the field don't notify observers. */
export const unobserved = <Value>(initialValue: Value): Field<Value> => ({ initialValue });
export const writeOnly = unobserved;

/** Resets the field when the user changes, unless the previous user was a guest. */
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

/** Each field gets a setter: `userInfo` comes with `setUserInfo`. */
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

/** Adds methods and computed values to a store. A method with the name of a setter replaces the setter. */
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
