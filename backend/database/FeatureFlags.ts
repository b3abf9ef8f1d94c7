export type Toggle = Record<string, unknown>;
export type Flags = Record<string, boolean | string>;

/** What a deployment has switched on or off: the server's toggles and the gateway's flags. */
export class FeatureFlags {
  /** A reader takes the first record that fits. Without ratios of its own a test would split the users. */
  toggles: Toggle[] = [
    { testName: 'onelink', abRatio: [100] },
    {
      adControllerCPMScreen: true,
      abRatio: [100],
      componentConfigs: [{ enteringComponent: 'Grovio_waterBrowsingAd', adType: 'GROVIO_CPC' }],
    },
  ];
  flags: Flags = { vimza: true };
  /** An event that takes the place of the categories in the tab bar. */
  eventButton?: { imageUrl: string; destinationUrl: string };
}
