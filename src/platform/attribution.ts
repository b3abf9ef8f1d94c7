import appsFlyer from 'react-native-appsflyer';

export interface AttributionEvent {
  deepLinkStatus?: string;
  /** Whether the user followed the link before installing the app. */
  isDeferred?: boolean;
  data?: Partial<Record<'link' | 'deep_link_value' | 'af_dp' | 'is_first_launch', unknown>>;
}

export interface AttributionSettings {
  devKey: string;
  appId?: string;
  /** The app's own domain for share links. */
  linkDomain?: string;
  linkTemplateId: string;
}

/** Whether `configureAttribution` has received a key. Without a key, the app never calls the SDK. */
let isConfigured = false;

export interface AttributionLinkOptions {
  channel: string;
  baseDeeplink?: string;
  brandDomain?: string;
  userParams: Record<string, unknown>;
}

const noop = () => {};

/** Initializes AppsFlyer, which detects the link or ad that has led the user to the app. */
export function configureAttribution(settings: AttributionSettings): void {
  const { devKey, appId, linkDomain, linkTemplateId } = settings;
  if (!devKey) return;
  isConfigured = true;
  if (linkDomain) appsFlyer.setOneLinkCustomDomains([linkDomain], noop, noop);
  const options = {
    devKey,
    appId,
    isDebug: false,
    onInstallConversionDataListener: true,
    onDeepLinkListener: true,
    timeToWaitForATTUserAuthorization: 10,
    manualStart: true,
  };
  appsFlyer.initSdk(options, noop, noop);
  appsFlyer.setAppInviteOneLinkID(linkTemplateId);
}

/** Returns a function that stops the SDK. */
export function startAttribution(
  onDeepLink: (event: AttributionEvent) => void,
  onInstallConversion: (event: AttributionEvent) => void,
): () => void {
  if (!isConfigured) return () => {};
  const stopLinks = appsFlyer.onDeepLink((event) => onDeepLink(event as AttributionEvent));
  const stopConversions = appsFlyer.onInstallConversionData((event) =>
    onInstallConversion(event as unknown as AttributionEvent),
  );
  // `stop(true)` stays in effect after a restart of the app, until `stop(false)` reverses it.
  appsFlyer.stop(false, noop);
  appsFlyer.startSdk();
  return () => {
    stopLinks();
    stopConversions();
    appsFlyer.stop(true, noop);
  };
}

export function reportOpeningUrl(url: string): void {
  if (isConfigured) appsFlyer.performOnAppAttribution(url, noop, noop);
}

export const makeAttributionLink = (options: AttributionLinkOptions): Promise<string> =>
  new Promise((resolve, reject) => {
    if (!isConfigured) throw new Error('The key of the attribution service is not set.');
    appsFlyer.generateInviteLink(options, (link: unknown) => resolve(String(link)), reject);
  });

/** Returns AppsFlyer's id for this installation. */
export const attributionId = (): Promise<string | undefined> =>
  new Promise((resolve, reject) => {
    if (!isConfigured) return resolve(undefined);
    appsFlyer.getAppsFlyerUID((error, id) => (error ? reject(error) : resolve(id)));
  });
