/*
 * Shares the steps of a purchase between tests: opening a product by link, going on to checkout,
 * checking the amount, paying and reading back the orders. The steps find buttons by their Korean
 * labels, so a changed label has to be changed here too. `openCheckout` returns once the pay
 * button is there, which is what `pressToPay` needs.
 */
import { plainProduct } from '../../backend/deals/plainProducts';
import { payAtKakaoPageInTest } from '../../backend/payments/payAtKakaoPageInTest';
import type { Product } from '../../backend/seeds/Product';
import { won } from '../text/won';
import { type createPhone, textOf } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

export type Phone = Awaited<ReturnType<typeof createPhone>>;

/**
 * `params` is spread last, so a caller can replace the default `enteringComponent`.
 */
export const createProductLink = ({ _id: itemId }: Product, params: object = {}) =>
  createScreenLink('ProductDetailScreen', { itemId, enteringComponent: 'recommend', ...params });

export const payButton = /^결제하기 버튼/;
export async function continueToCheckout(phone: Phone) {
  await phone.press(/혼자 구매하기/);
  await phone.press('혼자 구매');
  await phone.find(payButton);
}
/** Starts the app with a link to the product. */
export async function openCheckout(phone: Phone, product: Product = plainProduct) {
  phone.open(createProductLink(product));
  await continueToCheckout(phone);
}
export const pressToPay = (phone: Phone) => phone.press(payButton);

export const getProductTitles = (phone: Phone) =>
  phone.view().queryAllByLabelText('상품 이름').map(textOf);

export async function expectCheckoutAmount(phone: Phone, amount: number) {
  const price = won(amount);
  // The label of the button contains the price, so this also waits until the amount is up to date.
  await phone.find(new RegExp(` ${price} 결제하기`));
  // Several checkouts can be open on top of each other. The last one is the newest.
  const checkout = phone.view().queryAllByTestId('checkout').at(-1)!;
  expect(textOf(checkout)).toContain(`상품 결제 금액${price}`);
}

interface Order {
  _id: string;
  status: string;
}
export const fetchOrders = (phone: Phone): Promise<Order[]> => phone.fetchAsUser('/backend/orders');
/**
 * Leaves out orders still waiting for payment, so an abandoned checkout doesn't count as a
 * purchase.
 */
export const fetchPaidOrders = async (phone: Phone) =>
  (await fetchOrders(phone)).filter(({ status }) => status !== 'pre-pay');

export async function payAtKakaoPay(phone: Phone) {
  const { source, onShouldStartLoadWithRequest } = await phone.page();
  const url = await payAtKakaoPageInTest(source.uri);
  // The payment page may have closed while the payment was running. Its handler is called only if
  // it is still open.
  const isOpen = phone.pages().some((page) => page.source.uri === source.uri);
  if (isOpen) onShouldStartLoadWithRequest({ url });
}

export async function pickAddress(phone: Phone, zonecode: string, address: string) {
  const { onMessage } = await phone.page();
  // Stands in for the address page, which posts its result as a JSON string.
  onMessage({ nativeEvent: { data: JSON.stringify({ zonecode, address }) } });
}
