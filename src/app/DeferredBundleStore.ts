import type { RouteName } from '../navigation/routes';
import { byReference, createStore, extendStore } from '../stores/createStore';
import type { bottomTabOverlays, mainStackOverlays } from './overlays';

/**
 * Some screens have no route of their own name. The my-info tab shows one of three, of which the native one goes by the
 * name of the tab's route, and the home's "브랜드딜" tab one of two.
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
/** Nobody would ever ask for an export of another name: it is a type error. */
export type DeferredBundle = {
  [Name in keyof Exports]: Name extends KnownName ? Exports[Name] : never;
};

const state = createStore({
  /** All that opens after the home, as soon as its code is there. Reading a member runs the code behind it. */
  bundle: byReference<DeferredBundle | undefined>(undefined),
});

export const DeferredBundleStore = extendStore(state, {
  async load(): Promise<DeferredBundle> {
    const bundle: DeferredBundle = state.bundle ?? (await import('./deferredBundle'));
    state.setBundle(bundle);
    return bundle;
  },
});
