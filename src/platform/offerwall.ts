import { NativeModules } from 'react-native';

/** Who opened the offers and from where, for the provider's books. */
export interface OfferwallSource {
  placement: string;
  uaNetwork: string;
  uaChannel: string;
  uaSubPublisherCleartext: string;
  uaSubPublisherEncrypted: string;
}

/** Games that pay for being played. The provider's component belongs to the Android project and may be missing. */
interface Offerwall {
  init(hash: string, options: { userId: string; playtimeParams: OfferwallSource }): Promise<void>;
  /** Opens the offers over the application. */
  showCatalog(source: OfferwallSource): Promise<void>;
}

export const offerwall: Offerwall | undefined = NativeModules.PlaytimeModule;
