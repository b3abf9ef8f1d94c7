/*
 * Holds the label, picture and destination of the quick links under fixed keys. Entries built with
 * `page` open a web address in `WebviewScreen`; the others name a screen and carry no `props`. The
 * addresses are put together once, when the module loads, from the base URLs in `AppConfig`.
 */
import { AppConfig } from '../../config/AppConfig';
import type { PictureName } from '../../ui/pictures/ImageManager';

interface QuickLink {
  text: string;
  source: PictureName;
  /**
   * A plain string, so the compiler doesn't notice a name that the navigator lacks.
   */
  screen: string;
  props?: { url: string };
}

/**
 * Callers pass the complete address, as nothing is appended to it here.
 */
const page = (text: string, source: PictureName, url: string): QuickLink => ({
  text,
  source,
  screen: 'WebviewScreen',
  props: { url },
});
const { shopUrl, groceryRecommendationUrl, applianceRecommendationUrl } = AppConfig;

/**
 * `satisfies` checks each entry but keeps the exact keys, so a misspelt key such as
 * `IconList.timedeal` fails to compile. A key need not match its label: `jolvy` is shown as
 * '두뇌훈련'.
 */
export const IconList = {
  timeDeal: page('타임특가', 'QuickLinkTimeDeal2', `${shopUrl}/deals/time-deal`),
  groceryRecommendation: page(
    '식단비서',
    'QuickLinkGroceryRecommendation',
    `${groceryRecommendationUrl}/assistant`,
  ),
  parentingRecommendation: page(
    '육아비서',
    'QuickLinkParentingRecommendation',
    `${groceryRecommendationUrl}/parenting`,
  ),
  beautyRecommendation: page(
    '뷰티비서',
    'QuickLinkBeautyRecommendation',
    `${groceryRecommendationUrl}/beauty`,
  ),
  applianceRecommendation: page(
    '가전비서',
    'QuickLinkApplianceRecommendation',
    applianceRecommendationUrl,
  ),
  fashionRecommendation: page(
    '패션비서',
    'QuickLinkFashionRecommendation',
    `${groceryRecommendationUrl}/fashion`,
  ),
  healthRecommendation: page(
    '건강비서',
    'QuickLinkHealthRecommendation',
    `${groceryRecommendationUrl}/health`,
  ),
  watermelon: { text: '양파게임', source: 'QuickLinkWatermelon', screen: 'TreasureHuntWeb' },
  dailyCheckIn: { text: '출석체크', source: 'QuickLinkCheckIn', screen: 'NewDailyCheckInScreen' },
  grovio: { text: '그로비오', source: 'QuickLinkGrovio', screen: 'GrovioMain' },
  bestDeal: { text: '베스트', source: 'QuickLinkBestDeal', screen: 'BestDealScreen' },
  vimza: { text: '빔자', source: 'QuickLinkVimza', screen: 'VimzaScreen' },
  kesho: { text: '케쇼', source: 'QuickLinkKesho', screen: 'KeshoScreen' },
  pemzi: { text: '토브카', source: 'QuickLinkPemzi', screen: 'PemziScreen' },
  wempa: { text: '웸파', source: 'QuickLinkWempa', screen: 'Wempa' },
  jolvy: { text: '두뇌훈련', source: 'QuicklinkBrainteaser', screen: 'Jolvy' },
  drama: { text: '숏드라마', source: 'QuickLinkDrama', screen: 'Drama' },
  lokri: { text: '로크리', source: 'QuickLinkLokri', screen: 'LokriScreen' },
} satisfies Record<string, QuickLink>;
