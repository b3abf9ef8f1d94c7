import { NativeModules } from 'react-native';

/** Tells the provider where the user has opened the offerwall, and which network and channel brought the user. */
export interface OfferwallSource {
  placement: string;
  uaNetwork: string;
  uaChannel: string;
  uaSubPublisherCleartext: string;
  uaSubPublisherEncrypted: string;
}

export interface OfferwallUser {
  userId: string;
  playtimeExtension?: object;
  playtimeUserProfile?: object;
}

/**
 * Games that reward users for playing. The provider's native module isn't part of this repository and may be missing.
 */
interface Offerwall {
  /** Name of the event to send when the app shows the button that opens the catalog. */
  EVENT_TEASER_SHOWN?: string;
  init(hash: string, options: OfferwallUser & { playtimeParams: OfferwallSource }): Promise<void>;
  showCatalog(source: OfferwallSource): Promise<void>;
  sendEvent(name: string, subId: string | null, parameters: object): Promise<void>;
  getVersion(): Promise<number>;
  getVersionName(): Promise<string>;
  getUserId(): Promise<string>;
  hasAcceptedTOS(): Promise<boolean>;
  hasAcceptedUsagePermission(): Promise<boolean>;
}

export const offerwall: Offerwall | undefined = NativeModules.PlaytimeModule;
