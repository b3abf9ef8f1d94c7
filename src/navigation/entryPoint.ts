/** Games and services that send their users shopping, and reward them for it. */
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
  /** Rewards a purchase. */
  service?: RewardingService;
  /** What the daily check-in pays: won, or feed for its pig. How much, `missions/purchaseReward` says by the price. */
  checkInReward?: 'point' | 'food';
  /** What it earns whatever the price: points once a day for each label, the rest every time. */
  earns?: { points?: number; water?: number; fertilizer?: number };
  /** A crop that was grown in the farming game. The last one before its end is sold, not given. */
  harvest?: 'usual' | 'last';
  /** Has a price, coupons or a purchase bar of its own. */
  sale?:
    | 'advertised'
    | 'beautyTrial'
    | 'brandWeek'
    | 'fixedPrice'
    | 'goldenTimeDeal'
    | 'lureDeal'
    | 'tenMinDeal';
  /** A list of the farming game that looks unlike its others: advertised brands, or the shop of its bingo. */
  list?: 'brandAd' | 'bingo';
  /** The farming game closes the list while a purchase of the user's is pending. */
  isGuarded?: true;
}

/** A service tells the buyer what is earned. The check-in does so only for its `checkInReward`. */
type Row = EntryPoint & ({ service: Exclude<RewardingService, 'CheckIn'> } | { earns?: undefined });

const farmEntry: Row = { service: 'Grovio', earns: { fertilizer: 5, water: 1000 } };

/**
 * What a purchase earns and costs, by words of the label of the place where it began. They count wherever they stand:
 * services, lists and pages name their places themselves. All that fit count together, the last one in case of doubt.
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

  // Its first letter is written either way.
  enMinDealScreen: { sale: 'tenMinDeal' },
  BeautyItemComponent: { sale: 'beautyTrial' },
  OneK: { sale: 'fixedPrice' },
  ThreeK: { sale: 'fixedPrice' },
  FiveK: { sale: 'fixedPrice' },
  Brand_Week: { ...farmEntry, sale: 'brandWeek' },
});

/** The same by whole labels, for what one list alone has. */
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
    // The game writes it so.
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

/** An unknown label earns nothing, and everything about it is ordinary. */
export function entryPointOf(label?: string | null): EntryPoint {
  const text = String(label);
  const matches = entryPointsByLabelPart
    .filter(([labelPart]) => text.includes(labelPart))
    .map(([, row]) => row);
  // The name of a section may follow that of its list, after a "#".
  return Object.assign({}, ...matches, entryPointsByLabel.get(text.split('#')[0]!));
}

type Label = string | null | undefined;

/** The farming game takes its buyers back. The brand week, which it rewards as well, is a list of the shop. */
export function isWithinFarm(label: Label): boolean {
  const { service, sale } = entryPointOf(label);
  return service === 'Grovio' && sale !== 'brandWeek';
}

/** What a purchase is credited to: the list that lies open below the product goes before the way to it. */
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
