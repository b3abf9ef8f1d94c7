/*
 * Builds the local control page and the data behind it. `/__local` serves an HTML template filled
 * with settings, `/__local/now` reports members, messages and orders, and each order carries the
 * request bodies that its buttons send back. The examples route opens one app screen with prepared
 * params, chosen by its position in the list from `createScreenExamples`.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { MAIN_STACK_NAVIGATOR_SCREENS } from '../../src/navigation/routes';
import { storageKeyPrefixOf } from '../../src/platform/browser/storageKeyPrefixOf';
import { deviceKeys } from '../../src/platform/deviceKeys';
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { type Feature, HttpError, RawResponse } from '../server/Feature';
import { createHtmlResponse, escapeHtml } from './createHtmlResponse';
import { soonTimestampPlaceholder } from './pageControls';
import { createScreenExamples } from './screenExamples';

/**
 * Read once when the module loads, so a change to the HTML shows up only after the module is
 * loaded again.
 */
const page = readFileSync(join(__dirname, 'localPage.html'), 'utf8');
/**
 * Limits by position in the whole list, not by the number of finished orders. The first eight
 * orders are listed whatever their status, and later ones only if they have buttons.
 */
const maxFinishedOrders = 8;

/** An order's buttons. Each has a label and the request body that it sends to `/__local/act`. */
function getSimulations({ _id: orderId, status, teamDealId, itemInfo }: Order): [string, object][] {
  const { itemId } = itemInfo;
  const join: [string, object] = ['Somebody joins', { do: 'join-team', teamDealId }];
  // An order waiting for payment gets the join button only when it belongs to a team deal. A
  // status without an entry, such as `arrived`, yields an empty list, which also lets the order
  // drop off the page.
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

/** The page `/__local` shows two phones side by side. Its buttons simulate events such as a delivery. */
export const localPageFeature = ({ accounts, orders, outbox, products }: Database): Feature => ({
  rest: {
    'GET /__local': ({ origin }) => {
      const settings = {
        prefixes: { A: storageKeyPrefixOf('A'), B: storageKeyPrefixOf('B') },
        tokenKey: deviceKeys.authToken,
        screens: Object.keys(MAIN_STACK_NAVIGATOR_SCREENS),
        examples: createScreenExamples(products, origin).map(({ screen, description }) => ({
          screen,
          words: description,
        })),
      };
      // The replacement is a function so that `$` sequences in the settings are inserted
      // literally. Only the first `SETTINGS` in the template is replaced.
      const html = page.replace('SETTINGS', () => toScriptLiteral(settings));
      return new RawResponse('text/html; charset=utf-8', html);
    },
    /**
     * Opens a screen with example params. The page sends the params in a message, because a link can't contain all of
     * them.
     */
    'GET /shop/examples/:index': ({ params, origin }) => {
      // A position outside the list or a value that isn't a number finds nothing and ends in a
      // 404.
      const example = createScreenExamples(products, origin)[Number(params.index)];
      if (!example) throw new HttpError(404);
      const { screen, description, params: exampleParams } = example;
      // The script swaps the placeholder in the browser, so each press of the button gets a time
      // 20 seconds ahead of that press. Going through JSON text reaches placeholders at any depth
      // of the params.
      return createHtmlResponse(
        description,
        `<h1>${screen}</h1><p class="soft">${escapeHtml(description)}</p>
<button class="main" onclick="openScreen()">Open it again</button>
<script>
  function openScreen() {
    const soon = new Date(Date.now() + 20_000).toISOString();
    const params = JSON.parse(JSON.stringify(${toScriptLiteral(exampleParams)}).replaceAll('${soonTimestampPlaceholder}', soon));
    say({ type: 'navigateToScreen', payload: { screen: '${screen}', params } });
  }
  openScreen();
</script>`,
      );
    },
    'GET /__local/now': () => {
      const members = accounts.getMembers();
      // Buttons are worked out before filtering, because the filter depends on them. With nine
      // delivered orders ahead of one in shipping, the ninth is dropped at index 8 and the
      // shipping order stays at index 9. An order whose user isn't among the members is shown as
      // bought by `guest`.
      return {
        members: members.map(({ userName, phoneNumber }) => ({ userName, phoneNumber })),
        messages: outbox.messages.slice(-5).reverse(),
        orders: orders
          .getLatest(Number.POSITIVE_INFINITY)
          .map((order) => ({ order, acts: getSimulations(order) }))
          .filter(({ acts }, index) => index < maxFinishedOrders || acts.length)
          .map(({ order, acts }) => ({
            buyer: members.find(({ _id }) => _id === order.userId)?.userName ?? 'guest',
            title: order.itemInfo.itemTitle,
            status: order.status,
            acts,
          })),
      };
    },
  },
});
