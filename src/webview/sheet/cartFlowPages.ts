import { AppConfig } from '../../config/AppConfig';
import { ColorPalette } from '../../ui/ColorPalette';

/**
 * Badges of other companies' shops. The keys are the `platform` values that our web pages send. `default` is for all
 * other shops.
 */
const SHOP_PLATFORM_BADGES = {
  coupang: { name: '쿠팡', backgroundColor: '#EFEFFF', color: '#4848FF' },
  kurly: { name: '컬리', backgroundColor: '#F9EFFF', color: '#AA1DFF' },
  homeplus: { name: '홈플', backgroundColor: '#FFEFEF', color: '#FF2222' },
  ssg: { name: '이마트', backgroundColor: '#FFFAEF', color: '#C28600' },
  default: { name: 'DEFAULT', backgroundColor: ColorPalette.ground, color: '#666666' },
};

export const shopPlatformBadgeOf = (platform = 'default') =>
  SHOP_PLATFORM_BADGES[
    Object.hasOwn(SHOP_PLATFORM_BADGES, platform)
      ? (platform as keyof typeof SHOP_PLATFORM_BADGES)
      : 'default'
  ];

export const DEFAULT_CART_FLOW_PAGES = ['/goods/1000196954', '/goods/5034188', '/cart'].map(
  (path) => AppConfig.outsideGroceryUrl + path,
);
