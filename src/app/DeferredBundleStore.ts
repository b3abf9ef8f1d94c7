import type { RouteName } from '../navigation/routes';
import { byReference, createStore, extendStore } from '../stores/createStore';
import type { bottomTabOverlays, mainStackOverlays } from './overlays';

/**
 * Names of all screens. Some have no route of their own, because the my-info tab shows one of three screens, and the
 * home's tab "브랜드딜" one of two.
 */
export type ScreenName =
  RouteName | 'MyInfoWebviewScreen' | 'LoginScreen' | 'BrandDealContentRouter';

type KnownName =
  | ScreenName
  | keyof typeof mainStackOverlays
  | keyof typeof bottomTabOverlays
  | 'DealStore'
  | 'HomeSection'
  | 'preloadProductDetailScreen'
  | 'settlePendingOperations';

type Exports = typeof import('./deferredBundle');
/** Makes it a type error if `deferredBundle.ts` exports a name that isn't a `KnownName`. */
export type DeferredBundle = {
  [Name in keyof Exports]: Name extends KnownName ? Exports[Name] : never;
};

const state = createStore({
  /**
   * The code of everything that opens after the home screen. `undefined` until it has loaded. Reading a member runs its
   * module.
   */
  bundle: byReference<DeferredBundle | undefined>(undefined),
});

export const DeferredBundleStore = extendStore(state, {
  async load(): Promise<DeferredBundle> {
    const bundle: DeferredBundle = state.bundle ?? (await import('./deferredBundle'));
    state.setBundle(bundle);
    return bundle;
  },
});
