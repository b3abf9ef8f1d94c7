import { sdkKeys } from '../config/sdkKeys';
import { BackendApis } from '../net/BackendApis';
import type { SdkAdRecord } from '../net/endpoints/ads';
import { onlyRecords } from '../net/onlyRecords';
import { adMediation } from '../platform/adMediation';
import { UserStore } from '../stores/UserStore';
import type { AdEventTarget } from './AdEventTarget';
import { adUnitId } from './adUnits';

type Kind = 'rewarded' | 'interstitial';
type Sdk = NonNullable<typeof adMediation>;

interface AdInfo {
  adUnitId?: string;
  networkName?: string;
  placement?: string | null;
  creativeId?: string | null;
  revenue?: number;
}

const adUnitIds: Record<string, string | undefined> = {
  rewarded: adUnitId('rewarded'),
  interstitial: adUnitId('interstitial'),
};
const getAds = (sdk: Sdk, kind: Kind) =>
  kind === 'rewarded' ? sdk.RewardedAd : sdk.InterstitialAd;

const maxRetries = 20;
const failedLoads: Record<Kind, number> = { rewarded: 0, interstitial: 0 };

let isInitialized = false;
let isStarting = false;
let isLoading = false;
let page: AdEventTarget | undefined;
const adListeners = new Set<AdEventTarget>();

const record = (eventType: string, details: SdkAdRecord = {}) =>
  BackendApis.saveAdEventLog({ eventType, ...details });

const toSdkAdRecord = ({ adUnitId, networkName, placement, creativeId }: AdInfo): SdkAdRecord => ({
  adUnitId,
  networkName,
  placement: placement ?? undefined,
  creativeId: creativeId ?? undefined,
});

function notifyPages(message: object) {
  for (const listener of adListeners) listener.send(message);
  page?.send(message);
}
const notifyReward = (info: AdInfo) =>
  notifyPages({ type: 'notifyAdReward', placement: info.placement });
const logRevenue = (info: AdInfo) =>
  BackendApis.saveAdRevenueLog({ revenue: info.revenue, ...toSdkAdRecord(info) });

/** Loads the next ad when an ad is closed or fails. Stops after `maxRetries` retries in a row. */
function keepAdLoaded(sdk: Sdk, kind: Kind) {
  const unit = adUnitIds[kind];
  if (!unit) return;
  const ads = getAds(sdk, kind);
  const load = () => ads.loadAd(unit);
  const log = (event: string) => (info: AdInfo) =>
    record(`${kind}_ad_${event}`, toSdkAdRecord(info));

  ads.addAdLoadedEventListener(() => {
    failedLoads[kind] = 0;
    if (kind === 'rewarded')
      notifyPages({ type: 'appLovinRewardAdReady', isRewardedAdReady: true });
  });
  ads.addAdLoadFailedEventListener((error) => {
    const currentRetryAttempt = failedLoads[kind]++;
    const finalAttempt = failedLoads[kind];
    record(`${kind}_ad_failed_to_load`, {
      adUnitId: unit,
      error: { ...error, currentRetryAttempt },
    });
    if (finalAttempt > maxRetries) {
      record(`${kind}_ad_max_retry_exceeded`, {
        adUnitId: unit,
        error: { ...error, maxRetryReached: true, finalAttempt },
      });
      return;
    }
    page?.send({ type: 'applovinFailed', adType: kind });
    setTimeout(load, finalAttempt * 250);
  });
  ads.addAdClickedEventListener(log('clicked'));
  ads.addAdDisplayedEventListener(log('displayed'));
  ads.addAdFailedToDisplayEventListener((info) => {
    record(`${kind}_ad_failed_to_display`, { ...toSdkAdRecord(info), error: info });
    load();
  });
  ads.addAdHiddenEventListener((info) => {
    load();
    if (kind === 'rewarded') return;
    logRevenue(info);
    notifyReward(info);
  });
  if (kind === 'rewarded') {
    sdk.RewardedAd.addAdReceivedRewardEventListener((info) => {
      logRevenue(info);
      log('rewarded')(info);
      notifyReward(info);
    });
  } else {
    ads.addAdRevenuePaidListener(log('rewarded'));
  }
  load();
}

async function fetchAdUnitId() {
  const response = await BackendApis.getAdUnitId({ os: 'android' });
  if (response?.status !== 200) return;
  for (const { adType, ad_unit_id } of onlyRecords(response.data, 'adType') ?? [])
    adUnitIds[adType] = ad_unit_id;
}

/** AppLovin's full-screen video ads for web pages. */
export const AppLovinAdManager = {
  /** Starts the AppLovin SDK. After a failure, the next call tries again. */
  async initAppLovinMax(): Promise<void> {
    const { _id } = UserStore.userInfo;
    if (!adMediation || !_id || isInitialized || isStarting || isLoading) return;
    const { AppLovinMAX } = adMediation;
    isStarting = true;
    try {
      if (!(await AppLovinMAX.isInitialized())) {
        await AppLovinMAX.initialize(sdkKeys.adMediation);
        AppLovinMAX.setCreativeDebuggerEnabled(false);
        AppLovinMAX.setMuted(true);
        AppLovinMAX.setUserId(_id);
      }
      isInitialized = true;
    } catch (error) {
      record('failed_to_initialize_AppLovinMAX', { error: String(error) });
    } finally {
      isStarting = false;
    }
  },

  /** Loads the ads and reports their events to `adPage`. A later call replaces the page. */
  async initialize(adPage: AdEventTarget): Promise<void> {
    page = adPage;
    if (!adMediation) return page.send({ type: 'appLovinRewardAdReady', isRewardedAdReady: false });
    if (isLoading) return record('failed_to_initialize_already_loading', { error: 'isLoading' });
    // Doesn't wait for the SDK, because ads can be requested before it has started.
    AppLovinAdManager.initAppLovinMax();
    isLoading = true;
    try {
      if (!adUnitIds.rewarded) await fetchAdUnitId();
      keepAdLoaded(adMediation, 'rewarded');
      keepAdLoaded(adMediation, 'interstitial');
    } catch (error) {
      record('failed_to_initialize', { error: String(error) });
    } finally {
      isLoading = false;
    }
  },

  /**
   * Notifies the listener when a rewarded ad is ready, and when the user gets a reward. Returns a function that removes
   * the listener.
   */
  addListener(listener: AdEventTarget): () => void {
    adListeners.add(listener);
    return () => {
      adListeners.delete(listener);
    };
  },

  async isRewardedAdReady(): Promise<boolean> {
    const unit = adUnitIds.rewarded;
    return Boolean(adMediation && unit && (await adMediation.RewardedAd.isAdReady(unit)));
  },

  async showAd(adType: string, placement?: string, customData: unknown = {}): Promise<void> {
    if (!adMediation) return page?.send({ type: 'applovinFailed', adType });
    const unit = Object.hasOwn(adUnitIds, adType) ? adUnitIds[adType] : undefined;
    const recordRefusal = (reason: string) =>
      record(`ad_failed_to_show_${reason}`, {
        adUnitId: unit,
        placement,
        error: { customData },
      });
    if (!unit) return recordRefusal('ad_unit_id_not_found');
    if (!placement) return recordRefusal('placement_not_found');
    if (isLoading) return recordRefusal('is_loading');
    if (adType !== 'rewarded' && adType !== 'interstitial') return;
    const ads = getAds(adMediation, adType);
    try {
      if (await ads.isAdReady(unit))
        return ads.showAd(unit, placement, customData === null ? '' : JSON.stringify(customData));
      record(`${adType}_ad_failed_to_show_is_not_ready`, {
        adUnitId: unit,
        placement,
        error: { customData },
      });
      ads.loadAd(unit);
    } catch (error) {
      record('ad_failed_to_show', {
        adUnitId: unit,
        placement,
        error: { ...(error as object), customData },
      });
    }
  },
};
