/*
 * Drives the local control page's API as its buttons do: `act` changes the backend, and `now`
 * returns orders with the buttons that fit their status.
 */
import { products } from '../seeds/productList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();
const simulate = async (order: object) =>
  expect(await backend.callLocalApi('act', order)).toMatchObject({ status: 200 });

test("the page's buttons can ship and deliver an order", async () => {
  const { _id: itemId, title: itemTitle } = products[0]!;
  const order = { status: 'pre-shipping', itemInfo: { itemId, itemTitle } };
  await simulate({ do: 'user', userName: '새 회원', orders: [order] });
  for (const [label, status] of [
    ['Ship', 'shipping'],
    ['Deliver', 'arrived'],
  ]) {
    // Fetches again on each call, because every simulated step changes the order's status and
    // buttons.
    const latest = async () => (await backend.callLocalApi('now')).orders[0];
    await simulate((await latest()).acts.find(([name]: [string]) => name === label)[1]);
    expect(await latest()).toMatchObject({ buyer: '새 회원', title: itemTitle, status });
  }
});

test("the page lists old orders that haven't been delivered yet", async () => {
  await simulate({
    do: 'user',
    userName: '새 회원',
    orders: [{ status: 'shipping', itemInfo: {} }],
  });
  // Nine newer orders push the shipping order past the eight that are listed regardless, so it
  // appears only because it still has a button.
  const arrived = Array(9).fill({ status: 'arrived', itemInfo: {} });
  await simulate({ do: 'user', userName: '다음 회원', orders: arrived });
  const { orders } = await backend.callLocalApi('now');
  const parcel = orders.find(({ buyer }: { buyer: string }) => buyer === '새 회원');
  expect(parcel.acts).toEqual([['Deliver', expect.anything()]]);
});
