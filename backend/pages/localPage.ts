import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { MAIN_STACK_NAVIGATOR_SCREENS } from '../../src/navigation/routes';
import { keyPrefixOf } from '../../src/platform/browser/keyPrefixOf';
import { deviceKeys } from '../../src/platform/deviceKeys';
import type { Books } from '../books/createBooks';
import type { Order } from '../books/OrderBook';
import { Content, type Feature } from '../server/Backend';
import { inScript } from './hostedPage';
import { soon } from './pageControls';
import { screenExamples } from './screenExamples';

const page = readFileSync(join(__dirname, 'localPage.html'), 'utf8');
const shownOrders = 8;

/** What others can do to an order as it stands, as the words on a button and what it sends to `/__local/act`. */
function actsFor({ _id: orderId, status, teamDealId, itemInfo }: Order): [string, object][] {
  const { itemId } = itemInfo;
  const join: [string, object] = ['Somebody joins', { do: 'join-team', teamDealId }];
  const acts: Partial<Record<Order['status'], [string, object][]>> = {
    'pre-pay': [
      ...(teamDealId ? [join] : []),
      ['Sell out', { do: 'stock', itemId, left: 0 }],
      ['Restock', { do: 'stock', itemId, left: 100 }],
    ],
    'team-gathering': [join, ['A day passes', { do: 'age-order', orderId, hours: 24 }]],
    'pre-shipping': [['Ship', { do: 'ship', orderId }]],
    shipping: [['Deliver', { do: 'deliver', orderId }]],
  };
  return acts[status] ?? [];
}

/** For a person who tries things: two phones side by side, and everything that happens outside of them. */
export const localPage = ({ accounts, orders, outbox, products }: Books): Feature => ({
  rest: {
    'GET /__local': ({ origin }) => {
      const settings = {
        prefixes: { A: keyPrefixOf('A'), B: keyPrefixOf('B') },
        tokenKey: deviceKeys.authToken,
        screens: Object.keys(MAIN_STACK_NAVIGATOR_SCREENS),
        examples: screenExamples(products, origin),
        soon,
      };
      const html = page.replace('SETTINGS', () => inScript(settings));
      return new Content('text/html; charset=utf-8', html);
    },
    'GET /__local/now': () => {
      const members = accounts.members();
      return {
        members: members.map(({ userName, phoneNumber }) => ({ userName, phoneNumber })),
        messages: outbox.messages.slice(-5).reverse(),
        orders: orders.latest(shownOrders).map((order) => ({
          buyer: members.find(({ _id }) => _id === order.userId)?.userName ?? 'guest',
          title: order.itemInfo.itemTitle,
          status: order.status,
          acts: actsFor(order),
        })),
      };
    },
  },
});
