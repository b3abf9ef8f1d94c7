/** Games and services that reward purchases. */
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
  service?: RewardingService;
  /** Reward in the check-in service. The amount depends on the product's price (see `missions/purchaseReward`). */
  checkInReward?: 'point' | 'food';
  /** Fixed rewards, regardless of the price. Points are paid only once a day, other rewards for every purchase. */
  earns?: { points?: number; water?: number; fertilizer?: number };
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
  /** Product lists with a special layout for the farming game. */
  list?: 'brandAd' | 'bingo';
  isGuarded?: true;
}

/** An entry with `earns` must name the `service` that gives the reward. */
type Row = EntryPoint & ({ service: Exclude<RewardingService, 'CheckIn'> } | { earns?: undefined });

const farmEntry: Row = { service: 'Grovio', earns: { fertilizer: 5, water: 1000 } };

/** The keys are parts of labels: "Grovio" matches "GrovioPurchaseScreen". Later entries override earlier ones. */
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

/** Like `entryPointsByLabelPart`, but the whole label up to "#" has to match. These entries take precedence. */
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
    // Don't correct the spelling: the farming game sends "Brwosing".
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

/** Finds the entry point for a label. Returns an empty object if the label is unknown. */
export function entryPointOf(label?: string | null): EntryPoint {
  const text = String(label);
  const matches = entryPointsByLabelPart
    .filter(([labelPart]) => text.includes(labelPart))
    .map(([, row]) => row);
  // Removes "#" and the text after it, which only tells from where the user opened the list.
  return Object.assign({}, ...matches, entryPointsByLabel.get(text.split('#')[0]!));
}

type Label = string | null | undefined;

export function isWithinFarm(label: Label): boolean {
  const { service, sale } = entryPointOf(label);
  return service === 'Grovio' && sale !== 'brandWeek';
}

/** Returns the first of the three labels that belongs to a service with purchase rewards, or ''. */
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
