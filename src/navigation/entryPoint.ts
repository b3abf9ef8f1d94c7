/** Games and services that send users shopping and reward their purchases. */
export type RewardingService =
  | 'Grovio'
  | 'CheckIn'
  | 'Shorts'
  | 'Drama'
  | 'Pemzi'
  | 'Jolvy'
  | 'Kesho'
  | 'TreasureHunt'
  | 'Lokri';

interface EntryPoint {
  /** The service that rewards the purchase. */
  service?: RewardingService;
  /**
   * What the daily check-in gives for a purchase: points, or food for its pig. `missions/purchaseReward` computes the
   * amount from the price.
   */
  checkInReward?: 'point' | 'food';
  /**
   * Rewards that don't depend on the price. Points are paid once a day for each label. Water and fertilizer are paid
   * for every purchase.
   */
  earns?: { points?: number; water?: number; fertilizer?: number };
  /** Set if the product is the harvest of the user's crop. A "usual" harvest is free. The "last" one has to be paid. */
  harvest?: 'usual' | 'last';
  /** A sale with its own price, coupons or purchase bar. */
  sale?:
    | 'advertised'
    | 'beautyTrial'
    | 'brandWeek'
    | 'fixedPrice'
    | 'goldenTimeDeal'
    | 'lureDeal'
    | 'tenMinDeal';
  /** Set for two lists of the farming game that have their own layout: advertised brands, and the shop of the bingo. */
  list?: 'brandAd' | 'bingo';
  /** Whether the list closes if the farming game allows no purchase now. */
  isGuarded?: true;
}

/**
 * Only rows with a service can have `earns`, because the service shows the reward to the user. The check-in has
 * `checkInReward` instead.
 */
type Row = EntryPoint & ({ service: Exclude<RewardingService, 'CheckIn'> } | { earns?: undefined });

const farmEntry: Row = { service: 'Grovio', earns: { fertilizer: 5, water: 1000 } };

/**
 * Rewards and sales for labels that contain the key. A label, such as `enteringComponent`, says where the user found
 * the product. If several keys match, their rows are merged, and later rows win.
 */
const entryPointsByLabelPart = Object.entries<Row>({
  Lokri: { service: 'Lokri' },
  TreasureHunt: { service: 'TreasureHunt' },
  Kesho: { service: 'Kesho' },
  Jolvy: { service: 'Jolvy' },
  Pemzi: { service: 'Pemzi' },
  Drama: { service: 'Drama' },
  Shorts: { service: 'Shorts' },
  CheckIn: { service: 'CheckIn' },
  Grovio: farmEntry,

  'grovio-': { harvest: 'usual' },
  Grovio_lastHarvestPurchase: { harvest: 'last' },
  Grovio_timeDealBrowsing: { isGuarded: true },
  Grovio_brandAd: { list: 'brandAd' },
  Grovio_weeklyBingoPurchase: { list: 'bingo' },

  // Matches "TenMinDealScreen" and "tenMinDealScreen".
  enMinDealScreen: { sale: 'tenMinDeal' },
  BeautyItemComponent: { sale: 'beautyTrial' },
  OneK: { sale: 'fixedPrice' },
  ThreeK: { sale: 'fixedPrice' },
  FiveK: { sale: 'fixedPrice' },
  Brand_Week: { ...farmEntry, sale: 'brandWeek' },
});

/** Rewards and sales for whole labels. These rows override those of `entryPointsByLabelPart`. */
const entryPointsByLabel = new Map(
  Object.entries<Row>({
    Lokri_BrandDealScreen: { service: 'Lokri', earns: { points: 3000 } },

    DailyCheckIn_MainScreen: { checkInReward: 'point' },
    'CheckIn_Browsing_periodic-bonus-mission': { checkInReward: 'point' },
    CheckIn_Browsing_pointBrowsingMission: { checkInReward: 'point' },
    CheckIn_Search_visitedItems: { checkInReward: 'point' },
    CheckIn_Search_SearchResult: { checkInReward: 'point' },
    CheckIn_Browsing_browsingMission: { checkInReward: 'food' },
    CheckIn_PurchaseMission_purchaseMission: { checkInReward: 'food' },

    Grovio_purchaseRewardScreen: { service: 'Grovio', earns: { fertilizer: 2 } },
    // The farming game misspells the label like this.
    Grovio_FertilizerBrwosingQuest: { service: 'Grovio', earns: { fertilizer: 1 } },
    Grovio_SelmuBrowsing: { service: 'Grovio', earns: { water: 700 } },
    Grovio_DailyPurchaseWaterRewardScreen: { service: 'Grovio', earns: { water: 700 } },
    Grovio_missionHunterPurchase: { service: 'Grovio', earns: { fertilizer: 8 } },
    Grovio_secretScratchRewardScreen: { service: 'Grovio', earns: { water: 30 } },
    Grovio_sellerFarm: { service: 'Grovio', earns: { fertilizer: 2, water: 500 } },
    Grovio_newbiePurchaseWaterRewardScreen: { service: 'Grovio', earns: { water: 1000 } },
    Grovio_tenMinDealScreenBrowsingQuest: {
      service: 'Grovio',
      earns: { fertilizer: 10, water: 2000 },
    },

    Grovio_Harvest: { harvest: 'usual' },

    Grovio_recommendedProductAd: { sale: 'advertised' },
    Grovio_todayDealAd: { sale: 'advertised' },
    Grovio_yutnoriAd: { sale: 'advertised' },
    Grovio_leavesAd: { sale: 'advertised' },
    Grovio_fortuneCookieAd: { sale: 'advertised' },
    Grovio_quizAd: { sale: 'advertised' },

    LureDealItemComponent: { sale: 'lureDeal' },
    TimeDealScreen_lureDeal: { sale: 'lureDeal' },
    undefined_lureDeal: { sale: 'lureDeal' },
    Grovio_LureDealItemComponent: { sale: 'lureDeal' },
    Grovio_timeDealPurchase_lureDeal: { sale: 'lureDeal' },
    Grovio_timeDealBrowsing_lureDeal: { sale: 'lureDeal' },
    GoldenTimeDealItemComponent: { sale: 'goldenTimeDeal' },
    TimeDealScreen_goldenTimeDeal: { sale: 'goldenTimeDeal' },
    undefined_goldenTimeDeal: { sale: 'goldenTimeDeal' },
    Grovio_GoldenTimeDealItemComponent: { sale: 'goldenTimeDeal' },
    Grovio_timeDealPurchase_goldenTimeDeal: { sale: 'goldenTimeDeal' },
    Grovio_timeDealBrowsing_goldenTimeDeal: { sale: 'goldenTimeDeal' },
  }),
);

/**
 * Returns what the label means for a purchase. For an unknown label, the result is empty: no reward, and the ordinary
 * price.
 */
export function entryPointOf(label?: string | null): EntryPoint {
  const text = String(label);
  const matches = entryPointsByLabelPart
    .filter(([labelPart]) => text.includes(labelPart))
    .map(([, row]) => row);
  // Ignores the name of a section, which may follow the label of a list after "#".
  return Object.assign({}, ...matches, entryPointsByLabel.get(text.split('#')[0]!));
}

type Label = string | null | undefined;

/**
 * Returns whether the user returns to the farming game after the purchase. Purchases in the brand week don't count: the
 * game rewards them, but they start in the app.
 */
export function isWithinFarm(label: Label): boolean {
  const { service, sale } = entryPointOf(label);
  return service === 'Grovio' && sale !== 'brandWeek';
}

/**
 * Returns the label whose service rewards the purchase, or ''. `journeyBlock` takes precedence over the labels of the
 * product page.
 */
export const rewardSourceOf = ({
  journeyBlock,
  enteringComponent,
  initialComponent,
}: {
  journeyBlock?: Label;
  enteringComponent?: Label;
  initialComponent?: Label;
}): string =>
  [journeyBlock, enteringComponent, initialComponent].find(
    (label) => entryPointOf(label).service,
  ) ?? '';
