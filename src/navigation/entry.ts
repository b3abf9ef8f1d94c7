/** Games and services that send their users shopping, and reward them for it. */
export type Service =
  | 'Grovio'
  | 'CheckIn'
  | 'Shorts'
  | 'Drama'
  | 'Pemzi'
  | 'Jolvy'
  | 'Kesho'
  | 'TreasureHunt'
  | 'Lokri';

interface Entry {
  /** Rewards a purchase. */
  service?: Service;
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
type Row = Entry & ({ service: Exclude<Service, 'CheckIn'> } | { earns?: undefined });

const farm: Row = { service: 'Grovio', earns: { fertilizer: 5, water: 1000 } };

/**
 * What a purchase earns and costs, by the label of the place where it began. A star stands for any ending: the services
 * name their lists themselves. All rows that fit count together.
 */
const entries = Object.entries<Row>({
  'Grovio_*': farm,
  'CheckIn_*': { service: 'CheckIn' },
  'Shorts_*': { service: 'Shorts' },
  'Drama_*': { service: 'Drama' },
  'Pemzi_*': { service: 'Pemzi' },
  'Jolvy_*': { service: 'Jolvy' },
  'Kesho_*': { service: 'Kesho' },
  'TreasureHunt_*': { service: 'TreasureHunt' },
  'Lokri_*': { service: 'Lokri' },

  // Lists to which their service has given no name.
  GrovioPurchaseScreen: farm,
  ShortsPurchaseScreen: { service: 'Shorts' },
  DramaPurchaseScreen: { service: 'Drama' },
  PemziPurchaseScreen: { service: 'Pemzi' },
  JolvyPurchaseScreen: { service: 'Jolvy' },
  KeshoPurchaseScreen: { service: 'Kesho' },
  TreasureHuntMissionPurchaseScreen: { service: 'TreasureHunt' },
  LokriPurchaseScreen: { service: 'Lokri' },
  Lokri_BrandDealScreen: { service: 'Lokri', earns: { points: 3000 } },

  CheckInDeal: { service: 'CheckIn' },
  DailyCheckIn_MainScreen: { service: 'CheckIn', checkInReward: 'point' },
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
  Grovio_newbiePurchaseWaterRewardScreen: { service: 'Grovio', earns: { water: 1000 } },

  Grovio_Harvest: { harvest: 'usual' },
  'grovio-*': { harvest: 'usual' },
  'Grovio_lastHarvestPurchase*': { harvest: 'last' },
  'Grovio_timeDealBrowsing*': { isGuarded: true },

  'Grovio_brandAd*': { list: 'brandAd' },
  'Grovio_weeklyBingoPurchase*': { list: 'bingo' },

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

  TenMinDealScreen: { sale: 'tenMinDeal' },
  Grovio_tenMinDealScreenBrowsingQuest: {
    service: 'Grovio',
    sale: 'tenMinDeal',
    earns: { fertilizer: 10, water: 2000 },
  },
  'Brand_Week*': { ...farm, sale: 'brandWeek' },
  BeautyItemComponent: { sale: 'beautyTrial' },
  'OneK*': { sale: 'fixedPrice' },
  'ThreeK*': { sale: 'fixedPrice' },
  'FiveK*': { sale: 'fixedPrice' },
  'CheckIn_FiveK*': { sale: 'fixedPrice' },
});

/** The name of a section may follow that of its list, after a "#". */
const fits = (row: string, label: string) =>
  row.endsWith('*') ? label.startsWith(row.slice(0, -1)) : label.split('#')[0] === row;

/** An unknown label earns nothing, and everything about it is ordinary. */
export const entryOf = (label?: string | null): Entry =>
  Object.assign({}, ...entries.map(([row, entry]) => fits(row, String(label)) && entry));

type Label = string | null | undefined;

/** The farming game takes its buyers back. The brand week, which it rewards as well, is a list of the shop. */
export function isWithinFarm(label: Label): boolean {
  const { service, sale } = entryOf(label);
  return service === 'Grovio' && sale !== 'brandWeek';
}

/** What a purchase is credited to: the list that lies open below the product goes before the way to it. */
export const rewardingLabel = ({
  journeyBlock,
  enteringComponent,
  initialComponent,
}: {
  journeyBlock?: Label;
  enteringComponent?: Label;
  initialComponent?: Label;
}): string =>
  [journeyBlock, enteringComponent, initialComponent].find((label) => entryOf(label).service) ?? '';
