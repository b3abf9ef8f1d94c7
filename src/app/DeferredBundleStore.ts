import type { RouteName } from '../navigation/routes';
import { byReference, createStore, extendStore } from '../stores/createStore';
import type { bottomTabOverlays, mainStackOverlays } from './overlays';

/**
 * Includes screens that share a route with another one: the my-info tab shows one of three screens, and the "브랜드딜" tab
 * of the home one of two.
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
/** Makes it a type error if `deferredBundle.ts` exports any other name, because nothing could request it. */
export type DeferredBundle = {
  [Name in keyof Exports]: Name extends KnownName ? Exports[Name] : never;
};

const state = createStore({
  /** Everything that opens after the home. `undefined` until it has loaded. Reading a member runs its module. */
  bundle: byReference<DeferredBundle | undefined>(undefined),
});

export const DeferredBundleStore = extendStore(state, {
  async load(): Promise<DeferredBundle> {
    const bundle: DeferredBundle = state.bundle ?? (await import('./deferredBundle'));
    state.setBundle(bundle);
    return bundle;
  },
});
