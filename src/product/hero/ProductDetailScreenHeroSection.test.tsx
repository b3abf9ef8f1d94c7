import { screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';
import { queryClient } from '../../stores/queryClient';
import { UserStore } from '../../stores/UserStore';
import { ProductDetailScreenHeroSection } from './ProductDetailScreenHeroSection';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));

const originalVariantGroup = { minTeamPurchasePrice: 15_000, minIndividualPurchasePrice: 20_000 };
const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
const banner = (mainTitle: string) => ({ mainTitle, mainColor: '#123456' });
const deal = {
  type: 'timeDeal',
  displayEndDate: inHours(3),
  timerBannerInfo: banner('타임특가'),
};
const newerDeal = {
  dealType: 'BRAND_DEAL',
  displayDateTime: { endDateTime: inHours(5) },
  timerBannerInfo: banner('브랜드딜'),
};
const dealVariantGroup = { minTeamPurchasePrice: 9000 };
const dealV3VariantGroup = { minTeamPrice: 8000, minIndividualPrice: 20_000, variants: [] };

type Props = Partial<ComponentProps<typeof ProductDetailScreenHeroSection>>;
test.each<[string, object, object, Props, (string | RegExp)[], RegExp]>([
  ['usually', {}, {}, {}, ['15,000원', '20,000원', '배송'], /즉시 할인|가입하면/],
  [
    'to a guest',
    { needsLogin: true },
    {},
    {},
    ['15,000원', /ㄴ 13,000원/, /지금 가입하면 35% 할인/],
    /즉시 할인/,
  ],
  [
    'to a guest where the price is the same for everybody',
    { needsLogin: true },
    {},
    { enteringComponent: 'FiveKDeal' },
    ['15,000원'],
    /가입하면/,
  ],
  [
    'in a deal',
    {},
    { deal, variantGroups: { originalVariantGroup, dealVariantGroup } },
    { dealType: 'timeDeal' },
    ['타임특가', '9,000원', '6,000원 즉시 할인', '02'],
    /브랜드딜/,
  ],
  [
    'in a newer deal',
    {},
    {
      deal,
      dealV2: newerDeal,
      variantGroups: { originalVariantGroup, dealVariantGroup, dealV3VariantGroup },
    },
    { dealType: 'newBrandDeal' },
    ['브랜드딜', '8,000원', '7,000원 즉시 할인', '04'],
    /타임특가/,
  ],
  [
    'in the brand week',
    {},
    {},
    { initialComponent: 'Brand_Week_Sep2025_AllItems' },
    ['할인가', '15,000원'],
    /즉시 할인/,
  ],
  ['of a crop', {}, { characteristic: { isGrovioItem: true } }, {}, ['15,000원'], /^배송$/],
])('what a product costs %s', async (_when, user, more, entry, texts, unsaid) => {
  jest.spyOn(BackendApis, 'getCurrentDate').mockImplementation(async () => ({
    status: 200,
    data: new Date().toISOString(),
  }));
  jest.spyOn(ItemStore, 'loadCouponInfos').mockResolvedValue(undefined as never);
  queryClient.setQueryData(['brand-week-a'], { brandColor: { primary: '#aaaaaa' } });
  queryClient.setQueryData(['brand-week-b'], { brandColor: { primary: '#bbbbbb' } });
  queryClient.setQueryData(['variloGateway', 'is-third-brand-week-opened'], false);
  UserStore.changeUserInfo({ needsLogin: false, ...user });
  const product = {
    _id: 'apple',
    title: '꿀사과',
    variantGroups: { originalVariantGroup },
    ...more,
  };
  const press = () => {};
  await openScreen({
    Page: () => (
      <ProductDetailScreenHeroSection
        couponAvailable={false}
        hideRating={false}
        holidays={[]}
        onPressLoginButton={press}
        onPressMoreReview={press}
        onPressOpenCouponListModal={press}
        productRef={product as never}
        {...entry}
      />
    ),
  });
  for (const text of texts) await screen.findByText(text);
  expect(screen.queryByText(unsaid)).toBeNull();
  // Each half of the brand week has a colour of its own.
  const isBrandWeek = entry.initialComponent !== undefined;
  expect(JSON.stringify(screen.toJSON()).includes('#aaaaaa')).toBe(isBrandWeek);
});
