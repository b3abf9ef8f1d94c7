/*
 * Prepares the app when it is loaded and registers its root component. The order matters: the
 * crash reporter starts first, so that it can report failures of the later steps, and the request
 * session is set up before `startUp` sends the first requests. The injected components are filled
 * in before anything is rendered.
 */
import { registerRootComponent } from 'expo';
import { sdkKeys } from '../config/sdkKeys';
import { listenForLinks } from '../links/pendingLink';
import { injectedComponents } from '../navigation/injectedComponents';
import { provideRequestSession } from '../net/requestSession';
import { configureAttribution } from '../platform/attribution';
import { startCrashReporter, withCrashReporter } from '../platform/crashReporter';
import { keepLaunchImage } from '../platform/launchImage';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { skipResumeRefreshAfterSystemDialogs } from '../stores/skipResumeRefreshAfterSystemDialogs';
import { App } from './App';
import { continueAsGuest } from './continueAsGuest';
import { createDeferredComponent } from './createDeferredComponent';
import { DeferredBundleStore } from './DeferredBundleStore';
import { HomeSectionSlot } from './HomeSectionSlot';
import { screenOf } from './screenOf';
import { startUp } from './startUp';
import { withSingleRoot } from './withSingleRoot';

startCrashReporter(sdkKeys.crashReporter);
configureAttribution(sdkKeys.attribution);
keepLaunchImage();
setUpRequestSession();
// Hands the function over from here, so the network code doesn't have to import it from `app`.
provideRequestSession({ continueAsGuest });
skipResumeRefreshAfterSystemDialogs();
// Passes the function without calling it. The link code calls it when it needs the bundle.
listenForLinks(DeferredBundleStore.load);
// Changes the existing object, so modules that have already imported it see the components too.
// `satisfies` makes the compiler report a missing one.
Object.assign(injectedComponents, {
  BrandDealContentRouter: screenOf('BrandDealContentRouter'),
  HomeSection: HomeSectionSlot,
  LargeCategoryScreen: screenOf('LargeCategoryScreen'),
  NonSignUpOnboardingScreen: screenOf('NonSignUpOnboardingScreen'),
  SignUpNudgeBottomSheet: createDeferredComponent((rest) => rest.SignUpNudgeBottomSheet),
  WebviewScreen: screenOf('WebviewScreen'),
} satisfies typeof injectedComponents);

// The bundler removes the component gallery from releases only if `__DEV__` is the first condition.
const isGallery = __DEV__ && globalThis.location?.search === '?gallery';
// Starts the first requests before the first render, to save time.
if (!isGallery) startUp();
// The `require` is inside the branch, so a normal start doesn't run the gallery's code.
registerRootComponent(
  isGallery
    ? require('../ui/ComponentGallery').ComponentGallery
    : withCrashReporter(withSingleRoot(App)),
);
