export type Toggle = Record<string, unknown>;
export type Flags = Record<string, boolean | string>;

export class FeatureFlags {
  /** The app uses the first matching record. `abRatio: [100]` puts all users into one group. */
  toggles: Toggle[] = [
    { testName: 'onelink', abRatio: [100] },
    {
      adControllerCPMScreen: true,
      abRatio: [100],
      componentConfigs: [{ enteringComponent: 'Grovio_waterBrowsingAd', adType: 'GROVIO_CPC' }],
    },
  ];
  flags: Flags = { vimza: true };
  /** An event button that replaces the category button in the tab bar. */
  eventButton?: { imageUrl: string; destinationUrl: string };
}
