import { picturesOf, products } from './seeds/productList';
import type { Feature } from './server/Backend';

type Toggle = Record<string, unknown>;
type Flags = Record<string, boolean | string>;

const tomatoes = products.find(({ picture }) => picture === 'basket:tomato')!;

/** What a guest finds among the products of a grid. */
const offersForGuests = (origin: string): Toggle => ({
  testName: 'signUpLure',
  signUpLureToggle: true,
  componentInfo: [
    {
      index: 9,
      itemImage: picturesOf(tomatoes, origin)[0],
      itemTitle: '[무료 농장] 키우면 집으로 오는 토마토',
      previousPrice: tomatoes.variants[0]!.individualPurchasePrice,
      type: 'NonSignUpUserGrovio',
    },
  ],
});

/** What a deployment switches on and off: the server's toggles, the gateway's flags and the tabs it adds. */
export function switches(): Feature {
  // A reader takes the first record that fits. Without ratios of its own a test would split the users.
  let toggles: Toggle[] = [{ testName: 'onelink', abRatio: [100] }];
  let flags: Flags = {};

  return {
    queries: {
      /** Everybody is in group "a" unless a flag says otherwise. */
      experiment: ({ key }: { key: string }) => ({
        _id: key,
        key,
        value: String(flags[key] ?? 'a'),
      }),
    },
    rest: {
      'GET /account/legacy/api/v1/users/toggles': ({ origin }) => ({
        status: 200,
        data: [...toggles, offersForGuests(origin)],
      }),
      'GET /varilo/users/:id/features': ({ query }) => ({
        features: (query.feature_keys ?? '')
          .split(',')
          .map((key) => ({ key, value: String(flags[key] ?? false) })),
      }),
      'GET /tab/v1/tabs': () => ({ status: 200, data: [] }),
    },
    acts: {
      toggles: (order: { toggles: Toggle[] }) => {
        toggles = [...order.toggles, ...toggles];
      },
      flags: (order: { flags: Flags }) => {
        flags = { ...flags, ...order.flags };
      },
    },
  };
}
