import { registerRootComponent } from 'expo';
import { sdkKeys } from '../config/sdkKeys';
import { collectLinks } from '../links/arrivingLinks';
import { lentComponents } from '../navigation/lentComponents';
import { provideRequestSession } from '../net/requestSession';
import { configureAttribution } from '../platform/attribution';
import { startCrashReporter, withCrashReporter } from '../platform/crashReporter';
import { keepLaunchImage } from '../platform/launchImage';
import { connectPermissions } from '../stores/connectPermissions';
import { connectRequests } from '../stores/connectRequests';
import { App } from './App';
import { goOnAsGuest } from './goOnAsGuest';
import { HomeSectionSlot } from './HomeSectionSlot';
import { inOneWindow } from './inOneWindow';
import { laterComponent } from './laterComponent';
import { RestOfShopStore } from './RestOfShopStore';
import { screenOf } from './screenOf';
import { startUp } from './startUp';

startCrashReporter(sdkKeys.crashReporter);
configureAttribution(sdkKeys.attribution);
keepLaunchImage();
connectRequests();
provideRequestSession({ goOnAsGuest });
connectPermissions();
collectLinks(RestOfShopStore.load);
Object.assign(lentComponents, {
  BrandDealContentRouter: screenOf('BrandDealContentRouter'),
  HomeSection: HomeSectionSlot,
  LargeCategoryScreen: screenOf('LargeCategoryScreen'),
  NonSignUpOnboardingScreen: screenOf('NonSignUpOnboardingScreen'),
  SignUpNudgeBottomSheet: laterComponent((rest) => rest.SignUpNudgeBottomSheet),
  WebviewScreen: screenOf('WebviewScreen'),
} satisfies typeof lentComponents);

// The shipped application does not contain the gallery: the bundler drops what only a development build runs.
const isGallery = __DEV__ && globalThis.location?.search === '?gallery';
// Before the first drawing, which takes a slow phone as long as the first answers take.
if (!isGallery) startUp();
registerRootComponent(
  isGallery ? require('../ui/Gallery').Gallery : withCrashReporter(inOneWindow(App)),
);
