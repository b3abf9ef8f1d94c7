import type { RouteName } from '../navigation/routes';
import { byReference, createStore, extendStore } from '../stores/createStore';
import type { bottomTabOverlays, mainStackOverlays } from './overlays';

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
/** An export with an unknown name gets the type `never`, which causes a type error. */
export type DeferredBundle = {
  [Name in keyof Exports]: Name extends KnownName ? Exports[Name] : never;
};

const state = createStore({
  /** The exports of `deferredBundle.ts`. Loading the bundle doesn't yet run the code of the screens. */
  bundle: byReference<DeferredBundle | undefined>(undefined),
});

export const DeferredBundleStore = extendStore(state, {
  async load(): Promise<DeferredBundle> {
    const bundle: DeferredBundle = state.bundle ?? (await import('./deferredBundle'));
    state.setBundle(bundle);
    return bundle;
  },
});
