import appsFlyer from 'react-native-appsflyer';

/** What the service found out about a link that led to the application. */
export interface AttributionEvent {
  deepLinkStatus?: string;
  /** It led to the installation, not to this start. */
  isDeferred?: boolean;
  data?: Partial<Record<'link' | 'deep_link_value' | 'af_dp' | 'is_first_launch', unknown>>;
}

export interface AttributionSettings {
  devKey: string;
  appId?: string;
  /** The brand's own domain of share links. */
  linkDomain?: string;
  linkTemplateId: string;
}

/** Without a key the service is never asked for anything. */
let isConfigured = false;

export interface AttributionLinkOptions {
  channel: string;
  baseDeeplink?: string;
  brandDomain?: string;
  userParams: Record<string, unknown>;
}

const noop = () => {};

/** Prepares the service. It measures nothing and finds no links before `startAttribution`. */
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

/** Returns the function that stops the service. */
export function startAttribution(
  onDeepLink: (event: AttributionEvent) => void,
  onInstallConversion: (event: AttributionEvent) => void,
): () => void {
  if (!isConfigured) return () => {};
  const stopLinks = appsFlyer.onDeepLink((event) => onDeepLink(event as AttributionEvent));
  const stopConversions = appsFlyer.onInstallConversionData((event) =>
    onInstallConversion(event as unknown as AttributionEvent),
  );
  // A stop outlasts a restart of the program.
  appsFlyer.stop(false, noop);
  appsFlyer.startSdk();
  return () => {
    stopLinks();
    stopConversions();
    appsFlyer.stop(true, noop);
  };
}

/** Tells the service which address opened the application. */
export function reportOpeningUrl(url: string): void {
  if (isConfigured) appsFlyer.performOnAppAttribution(url, noop, noop);
}

/** Makes a share link, or fails with the service's reason. */
export const makeAttributionLink = (options: AttributionLinkOptions): Promise<string> =>
  new Promise((resolve, reject) => {
    if (!isConfigured) throw new Error('The attribution service has no key.');
    appsFlyer.generateInviteLink(options, (link: unknown) => resolve(String(link)), reject);
  });

/** The install's id at the attribution service, or undefined where there is no service. */
export const attributionId = (): Promise<string | undefined> =>
  new Promise((resolve, reject) => {
    if (!isConfigured) return resolve(undefined);
    appsFlyer.getAppsFlyerUID((error, id) => (error ? reject(error) : resolve(id)));
  });
