import type { Database } from '../books/createDatabase';
import { type Deal, deals } from '../deals/dealDefinitions';
import { endOf, productsIn } from '../deals/deals';
import type { Feature } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';

const text = (_id: string, words: string, more: object) => ({
  __typename: 'TextSection',
  _id,
  text: words,
  textAlign: 'CENTER',
  ...more,
});
const space = (_id: string, height: number) => ({ __typename: 'DividerSection', _id, height });

/** A taste: the hourly deals stand below. */
const chosen = 12;

/** Pieces of screens that the service describes as a list of sections. */
export function displays(books: Database): Feature {
  const halfDayDeal = () =>
    deals.find((deal) => deal.type.startsWith('halfDayDeal') && endOf(deal, books.clock.now()));

  const productSection = (deal: Deal) => ({
    __typename: 'HorizontalScrollProductsSection',
    _id: deal.name,
    uiType: 'halfDayDeal',
    columnCount: 3,
    dealType: deal.type,
    products: (paging: Paging) =>
      toConnection(productsIn(books, deal).slice(0, chosen), paging, 30),
  });
  const sectionWith = (_id: string) => {
    const deal = deals.find(({ name }) => name === _id);
    return deal && productSection(deal);
  };

  function display(_id: string) {
    const deal = _id === 'halfDayDealDisplay' ? halfDayDeal() : undefined;
    if (!deal) return null;
    return {
      _id,
      flatSectionsGroup: {
        rootSectionIds: ['head', 'gap', deal.name],
        sections: [
          {
            __typename: 'DivisionSection',
            _id: 'head',
            backgroundColor: '#F7F7FF',
            childrenIds: ['above', 'title', 'subtitle', 'countdown'],
            fullWidth: false,
          },
          space('above', 20),
          text('title', deal.title, { fontSize: 22, fontWeight: 'W_800', color: deal.colour }),
          text('subtitle', deal.subtitle, { fontSize: 14, lineHeight: 1.6, color: '#57595b' }),
          {
            __typename: 'TimeAttackSection',
            _id: 'countdown',
            uiType: `halfDayDeal-${deal.type.split('_')[1]}`,
            endsAt: endOf(deal, books.clock.now())?.toISOString(),
          },
          space('gap', 16),
          productSection(deal),
        ],
      },
    };
  }

  return {
    queries: {
      display: ({ _id }: { _id: string }) => display(_id),
      displaySection: ({ _id }: { _id: string }) => sectionWith(_id),
    },
    nodes: { Display: display, HorizontalScrollProductsSection: sectionWith },
  };
}
