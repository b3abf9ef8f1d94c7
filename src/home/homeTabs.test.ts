/*
 * Varies one set of default conditions and checks the names, the order and the targets of the
 * resulting tabs. By default the user is a guest and no brand week is open.
 */
import { homeTabs } from './homeTabs';

const category = (_id: number, kr: string, en: string) => ({
  _id,
  largeCategoryNames: { kr, en },
  mediumCategories: [],
});
/**
 * The second week has an empty name, so its tab falls back to the default name. Its URL is still
 * `/`, which is enough for a tab.
 */
const weeks = ['봄맞이', ''].map((name) => ({
  name,
  destinationUrl: `/${name}`,
  imageUrl: '/week.svg',
  selectionColor: '#0A0',
}));
/**
 * The first category appears as `리빙` in the expected names, and the last one gets no tab because
 * its Korean name is empty.
 */
const defaultConditions = {
  isGuest: true,
  isBrandDealV2: false,
  isBrandWeekAOpened: false,
  isBrandWeekBOpened: false,
  topNavigation: weeks,
  categories: [
    category(9, '홈인테리어', 'Interior'),
    category(3, '식품', 'Food'),
    category(4, '', 'X'),
  ],
};
const names = (conditions: Partial<typeof defaultConditions>) =>
  homeTabs({ ...defaultConditions, ...conditions }).map(({ name }) => name);

test.each([
  ['guests get a tab for events', {}, ['이벤트', '추천', '브랜드딜', '기획전', '리빙', '식품']],
  [
    'members get no tab for events',
    { isGuest: false },
    ['추천', '브랜드딜', '기획전', '리빙', '식품'],
  ],
  [
    'both brand weeks get a tab, even without a name from the backend',
    { isGuest: false, isBrandWeekAOpened: true, isBrandWeekBOpened: true },
    ['봄맞이', '가을쇼핑위크', '추천', '기획전', '리빙', '식품'],
  ],
  [
    "a brand week that the backend doesn't describe gets no tab",
    { isBrandWeekBOpened: true, topNavigation: weeks.slice(0, 1) },
    ['이벤트', '추천', '기획전', '리빙', '식품'],
  ],
  [
    'a brand week with the name of another tab gets no tab',
    { isBrandWeekAOpened: true, topNavigation: [{ ...weeks[0]!, name: '추천' }] },
    ['이벤트', '추천', '기획전', '리빙', '식품'],
  ],
])('%s', (_label, conditions, expected) => {
  // Compares the whole list, so a wrong order or a repeated name fails as well.
  expect(names(conditions)).toEqual(expected);
});

test('the tab for offers has no image during a brand week', () => {
  const [brandWeekTab] = homeTabs({ ...defaultConditions, isBrandWeekAOpened: true }).filter(
    ({ name }) => name === '기획전',
  );
  // `Object.keys` also lists keys whose value is undefined, so even `picture: undefined` would
  // fail here.
  expect(Object.keys(brandWeekTab!)).toEqual(['name', 'screen', 'params']);
});

test('the tab of a category opens that category', () => {
  const tab = homeTabs(defaultConditions).find(({ name }) => name === '식품');
  // `Home_` is the origin that `homeTabs` puts before the English name.
  expect(tab!.params).toMatchObject({ largeCategoryId: 3, categoryName: 'Home_Food' });
});

test.each([
  ['in the app', false, { screen: 'BrandDealContentRouter' }],
  [
    'on a web page if `isBrandDealV2` is true',
    true,
    { screen: 'WebviewScreen', params: { webviewPrefixType: 'shop', url: '/deals/brand-deal' } },
  ],
])('opens the brand deals %s', (_label, isBrandDealV2, expected) => {
  const tab = homeTabs({ ...defaultConditions, isBrandDealV2 }).find(
    ({ name }) => name === '브랜드딜',
  );
  expect(tab).toMatchObject(expected);
});
