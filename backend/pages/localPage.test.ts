import { createBackend } from '../createBackend';
import { products } from '../seeds/productList';

let backend: Awaited<ReturnType<typeof createBackend>>;
beforeAll(async () => {
  backend = await createBackend();
});
afterAll(() => backend.close());

const act = async (order: object) => {
  const answer = await fetch(`${backend.origin}/__local/act`, {
    method: 'POST',
    body: JSON.stringify(order),
    headers: { 'content-type': 'application/json' },
  });
  expect(answer.status).toBe(200);
};

test('the buttons beside the phones bring an order to the buyer', async () => {
  const { _id: itemId, title: itemTitle } = products[0]!;
  const order = { status: 'pre-shipping', itemInfo: { itemId, itemTitle } };
  await act({ do: 'user', userName: '새 회원', orders: [order] });
  for (const [words, status] of [
    ['Ship', 'shipping'],
    ['Deliver', 'arrived'],
  ]) {
    const latest = async () =>
      (await (await fetch(`${backend.origin}/__local/now`)).json()).orders[0];
    await act((await latest()).acts.find(([name]: [string]) => name === words)[1]);
    expect(await latest()).toMatchObject({ buyer: '새 회원', title: itemTitle, status });
  }
});
