import type { Database } from '../database/createDatabase';
import { type Deal, deals } from '../deals/dealDefinitions';
import { getAvailableDealProducts, getDealEnd } from '../deals/deals';
import type { Feature } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';

const createTextSection = (_id: string, content: string, style: object) => ({
  __typename: 'TextSection',
  _id,
  text: content,
  textAlign: 'CENTER',
  ...style,
});
const createDividerSection = (_id: string, height: number) => ({
  __typename: 'DividerSection',
  _id,
  height,
});

const maxProducts = 12;

/** Server-driven UI: the backend describes parts of screens as lists of sections. */
export function displaySectionFeature(database: Database): Feature {
  const findHalfDayDeal = () =>
    deals.find(
      (deal) => deal.type.startsWith('halfDayDeal') && getDealEnd(deal, database.clock.now()),
    );

  const createProductSection = (deal: Deal) => ({
    __typename: 'HorizontalScrollProductsSection',
    _id: deal.name,
    uiType: 'halfDayDeal',
    columnCount: 3,
    dealType: deal.type,
    products: (paging: Paging) =>
      toConnection(getAvailableDealProducts(database, deal).slice(0, maxProducts), paging, 30),
  });
  const findSection = (_id: string) => {
    const deal = deals.find(({ name }) => name === _id);
    return deal && createProductSection(deal);
  };

  function display(_id: string) {
    const deal = _id === 'halfDayDealDisplay' ? findHalfDayDeal() : undefined;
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
          createDividerSection('above', 20),
          createTextSection('title', deal.title, {
            fontSize: 22,
            fontWeight: 'W_800',
            color: deal.color,
          }),
          createTextSection('subtitle', deal.subtitle, {
            fontSize: 14,
            lineHeight: 1.6,
            color: '#57595b',
          }),
          {
            __typename: 'TimeAttackSection',
            _id: 'countdown',
            uiType: `halfDayDeal-${deal.type.split('_')[1]}`,
            endsAt: getDealEnd(deal, database.clock.now())?.toISOString(),
          },
          createDividerSection('gap', 16),
          createProductSection(deal),
        ],
      },
    };
  }

  return {
    queries: {
      display: ({ _id }: { _id: string }) => display(_id),
      displaySection: ({ _id }: { _id: string }) => findSection(_id),
    },
    nodes: { Display: display, HorizontalScrollProductsSection: findSection },
  };
}
