/*
 * Checks when a store's fields notify MobX observers, and that extending a store can override its
 * setters.
 */
import { autorun, runInAction } from 'mobx';
import { byReference, createStore, extendStore, observedDeeply, unobserved } from './createStore';

test('only `observedDeeply` notifies observers of changes inside a value', () => {
  const store = createStore({
    list: byReference<number[]>([]),
    deepList: observedDeeply<number[]>([]),
    secret: unobserved<number[]>([]),
  });
  const observedValues: string[] = [];
  autorun(() =>
    observedValues.push(`${store.list.length}${store.deepList.length}${store.secret.length}`),
  );

  store.list.push(1);
  store.setSecret([1]);
  expect(observedValues).toEqual(['000']);
  runInAction(() => store.deepList.push(1));
  store.setList([1, 2]);
  // The push to `deepList` reruns the observer, which only then also sees the silent changes:
  // `111`.
  expect(observedValues).toEqual(['000', '111', '211']);
});

test('`extendStore` can replace a setter of the store', () => {
  const state = createStore({ name: byReference('') });
  // Taken before `extendStore` changes `state` itself; looked up later, `setName` would call
  // itself endlessly.
  const { setName } = state;
  const store = extendStore(state, {
    setName: (first: string, last: string) => setName(first + last),
  });
  store.setName('홍', '길동');
  expect(store.name).toBe('홍길동');
});
