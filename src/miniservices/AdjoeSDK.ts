import { type OfferwallSource, type OfferwallUser, offerwall } from '../platform/offerwall';

const defaultSource: OfferwallSource = {
  placement: 'main_screen',
  uaNetwork: 'organic',
  uaChannel: 'direct',
  uaSubPublisherCleartext: '',
  uaSubPublisherEncrypted: '',
};

export const PlaytimeEvents = {
  EVENT_TEASER_SHOWN: offerwall?.EVENT_TEASER_SHOWN ?? 'TEASER_SHOWN',
};

let isInitialized = false;

function requireInitialized() {
  if (!offerwall || !isInitialized) throw new Error('AdjoeSDK is not initialized');
  return offerwall;
}

const undefinedOnError = async <Value>(
  call: () => Promise<Value> | undefined,
): Promise<Value | undefined> => {
  try {
    return await call();
  } catch {
    return undefined;
  }
};

/** SDK for games that pay users for playing. The SDK keeps the first `userId` until the app restarts. */
export const AdjoeSDK = {
  isSDKInitialized: () => isInitialized,

  async initialize(
    sdkHash: string,
    {
      playtimeParams,
      playtimeExtension = {},
      playtimeUserProfile = {},
      userId,
    }: OfferwallUser & { playtimeParams?: Partial<OfferwallSource> },
  ): Promise<void> {
    if (isInitialized) return;
    if (!offerwall) throw new Error('The offerwall is not part of this build.');
    await offerwall.init(sdkHash, {
      userId,
      playtimeParams: { ...defaultSource, ...playtimeParams },
      playtimeExtension,
      playtimeUserProfile,
    });
    isInitialized = true;
  },

  showCatalog: async (source: Partial<OfferwallSource>): Promise<void> =>
    requireInitialized().showCatalog({ ...defaultSource, ...source }),

  sendEvent: async (name: string, subId: string | null = null, parameters: object = {}) =>
    requireInitialized().sendEvent(name, subId, parameters),
  sendTeaserShownEvent: (parameters?: object) =>
    AdjoeSDK.sendEvent(PlaytimeEvents.EVENT_TEASER_SHOWN, null, parameters),

  getPlatform: () => 'android',
  getVersion: () => undefinedOnError(() => offerwall?.getVersion()),
  getVersionName: () => undefinedOnError(() => offerwall?.getVersionName()),
  getUserId: () => undefinedOnError(() => offerwall?.getUserId()),
  hasAcceptedTOS: async () => (await undefinedOnError(() => offerwall?.hasAcceptedTOS())) ?? false,
  hasAcceptedUsagePermission: async () =>
    (await undefinedOnError(() => offerwall?.hasAcceptedUsagePermission())) ?? false,
};
