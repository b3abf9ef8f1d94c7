import { type OfferwallSource, type OfferwallUser, offerwall } from '../platform/offerwall';

const usual: OfferwallSource = {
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

/** For what works only after `initialize`. */
function started() {
  if (!offerwall || !isInitialized) throw new Error('AdjoeSDK is not initialized');
  return offerwall;
}

/** Gives nothing where the provider cannot tell. */
const told = async <Value>(ask: () => Promise<Value> | undefined): Promise<Value | undefined> => {
  try {
    return await ask();
  } catch {
    return undefined;
  }
};

/** The provider of games that pay for being played. It keeps the user with whom it began until the application ends. */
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
    if (!offerwall) throw new Error('This build has no offerwall.');
    await offerwall.init(sdkHash, {
      userId,
      playtimeParams: { ...usual, ...playtimeParams },
      playtimeExtension,
      playtimeUserProfile,
    });
    isInitialized = true;
  },

  showCatalog: async (source: Partial<OfferwallSource>): Promise<void> =>
    started().showCatalog({ ...usual, ...source }),

  sendEvent: async (name: string, subId: string | null = null, parameters: object = {}) =>
    started().sendEvent(name, subId, parameters),
  sendTeaserShownEvent: (parameters?: object) =>
    AdjoeSDK.sendEvent(PlaytimeEvents.EVENT_TEASER_SHOWN, null, parameters),

  getPlatform: () => 'android',
  getVersion: () => told(() => offerwall?.getVersion()),
  getVersionName: () => told(() => offerwall?.getVersionName()),
  getUserId: () => told(() => offerwall?.getUserId()),
  hasAcceptedTOS: async () => (await told(() => offerwall?.hasAcceptedTOS())) ?? false,
  hasAcceptedUsagePermission: async () =>
    (await told(() => offerwall?.hasAcceptedUsagePermission())) ?? false,
};
