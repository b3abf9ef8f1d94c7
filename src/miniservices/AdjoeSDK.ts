import { type OfferwallSource, offerwall } from '../platform/offerwall';

const usual: OfferwallSource = {
  placement: 'main_screen',
  uaNetwork: 'organic',
  uaChannel: 'direct',
  uaSubPublisherCleartext: '',
  uaSubPublisherEncrypted: '',
};

let isInitialized = false;

/** The provider of games that pay for being played. It keeps the user with whom it began until the application ends. */
export const AdjoeSDK = {
  isSDKInitialized: () => isInitialized,

  async initialize(hash: string, userId: string, source: Partial<OfferwallSource>): Promise<void> {
    if (isInitialized) return;
    if (!offerwall) throw new Error('This build has no offerwall.');
    await offerwall.init(hash, { userId, playtimeParams: { ...usual, ...source } });
    isInitialized = true;
  },

  async showCatalog(source: Partial<OfferwallSource>): Promise<void> {
    if (!isInitialized) throw new Error('AdjoeSDK is not initialized');
    await offerwall!.showCatalog({ ...usual, ...source });
  },
};
