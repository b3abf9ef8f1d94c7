/*
 * Answers requests for toggles, experiments, features and tabs from the shared `books.switches`.
 * The acts change that same object and the handlers read it on each request, so a change takes
 * effect with the next one.
 */
import type { Books } from './books/createBooks';
import type { Flags, Toggle } from './books/Switches';
import { picturesOf } from './seeds/productList';
import type { Feature } from './server/Backend';

/** What a guest finds among the products of a grid. */
function offersForGuests({ products }: Books, origin: string): Toggle {
  // The seeds must contain a product with this picture, or every request for toggles fails.
  const tomatoes = products.all.find(({ picture }) => picture === 'basket:tomato')!;
  return {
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
  };
}

/** What a deployment switches on and off: the server's toggles, the gateway's flags and the tabs it adds. */
export function switches(books: Books): Feature {
  // Take only the object out of `books` here. The `toggles` act assigns a new array, so a
  // reference to the old one would go stale.
  const { switches } = books;
  return {
    queries: {
      /** Everybody is in group "a" unless a flag says otherwise. */
      experiment: ({ key }: { key: string }) => ({
        _id: key,
        key,
        value: String(switches.flags[key] ?? 'a'),
      }),
    },
    rest: {
      'GET /account/legacy/api/v1/users/toggles': ({ origin }) => ({
        status: 200,
        data: [...switches.toggles, offersForGuests(books, origin)],
      }),
      'GET /varilo/users/:id/features': ({ query }) => ({
        features: (query.feature_keys ?? '')
          .split(',')
          .map((key) => ({ key, value: String(switches.flags[key] ?? false) })),
      }),
      'GET /tab/v1/tabs': ({ query }) => {
        const { eventButton } = switches;
        // Without an event button, or for another type of tab, the list is empty.
        const isAsked = eventButton && query.tabType === 'BOTTOM_EVENT_BUTTON';
        const always = { startDateTime: '2000-01-01', endDateTime: '2100-01-01' };
        return {
          status: 200,
          data: isAsked ? [{ ...eventButton, tabDisplayDateTime: always }] : [],
        };
      },
    },
    acts: {
      toggles: (order: { toggles: Toggle[] }) => {
        // New toggles go in front; older ones with the same name stay behind them.
        switches.toggles = [...order.toggles, ...switches.toggles];
      },
      flags: (order: { flags: Flags }) => {
        // Merges by key, so flags that the act doesn't name keep their values. After `{ x: 'b' }`,
        // the experiment "x" returns "b", and one without a flag still returns "a".
        Object.assign(switches.flags, order.flags);
      },
    },
  };
}
