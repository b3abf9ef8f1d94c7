import { NativeModules } from 'react-native';

/** Who opened the offers and from where, for the provider's records. */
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

/** Games that pay for being played. The provider's component belongs to the Android project and may be missing. */
interface Offerwall {
  /** What the provider calls the event of an offer's preview that was seen. */
  EVENT_TEASER_SHOWN?: string;
  init(hash: string, options: OfferwallUser & { playtimeParams: OfferwallSource }): Promise<void>;
  /** Opens the offers over the application. */
  showCatalog(source: OfferwallSource): Promise<void>;
  sendEvent(name: string, subId: string | null, parameters: object): Promise<void>;
  getVersion(): Promise<number>;
  getVersionName(): Promise<string>;
  getUserId(): Promise<string>;
  hasAcceptedTOS(): Promise<boolean>;
  hasAcceptedUsagePermission(): Promise<boolean>;
}

export const offerwall: Offerwall | undefined = NativeModules.PlaytimeModule;
