/*
 * Plays a purchase through the app against a test backend, with a variant that sells out between
 * checkout and payment. The order of steps matters: the stock drops only after checkout has
 * opened, so the failure appears on paying. The test then returns to the options, checks what is
 * still selected and buys the same size in another color.
 */
import { assignedDealOf } from '../../../backend/deals/dealDefinitions';
import { products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import {
  continueToCheckout,
  createProductLink,
  expectCheckoutAmount,
  pressToPay,
} from '../../app/buyInTest';
import { containerTextOf, createPhone } from '../../app/phoneInTest';

const backend = testBackend();
/**
 * Every variant must start in stock, so that the one sold out below is the only one that can't be
 * bought.
 */
const product = products.find(
  (each) =>
    each.optionGroups.length === 2 &&
    !assignedDealOf(each) &&
    !each.ageLimited &&
    each.variants.every(({ stock }) => stock > 0),
)!;
const soldOutText = '선택하신 옵션이 품절되었어요';

test("an option that sells out stays selected, but can't be bought", async () => {
  const [colors, sizes] = product.optionGroups.map(({ options }) => options);
  const phone = await createPhone(backend, { phoneNumber: '01011112222' });
  // Matches the start of the label, since the text of a size button continues with its price and,
  // later, with the sold-out mark.
  const isSelected = async (name: string) =>
    expect(await phone.find(new RegExp(`^${name}`), 'radio')).toBeChecked();
  phone.open(createProductLink(product));
  await phone.press(colors![1]!.name, 'radio');
  await phone.press(new RegExp(`^${sizes![2]!.name}`), 'radio');
  await continueToCheckout(phone);

  // Variant ids join the color id and the size id with `_`, in the order of the groups.
  const variantId = `${colors![1]!._id}_${sizes![2]!._id}`;
  await backend.simulate('stock', { itemId: product._id, variantId, left: 0 });
  await pressToPay(phone);
  await phone.answerDialog('해당 상품 주문량이 많아 품절되었습니다.');

  await phone.press(soldOutText);
  await phone.answerDialog('다른 옵션을 선택해주세요.');
  await isSelected(colors![1]!.name);
  await isSelected(sizes![2]!.name);
  expect(containerTextOf(await phone.findText(sizes![2]!.name))).toContain('품절');
  // Neither purchase button may be on screen while the selected combination is sold out.
  expect(phone.findAll(/구매하기|팀구매 열기/)).toEqual([]);

  // The size stays selected when the user selects another color.
  await phone.press(colors![0]!.name, 'radio');
  // Just one color and size pair lost its stock, so this size is still available in the first
  // color and needs no replacement.
  await isSelected(sizes![2]!.name);
  await continueToCheckout(phone);
  const otherVariant = product.variants.find(
    ({ _id }) => _id === `${colors![0]!._id}_${sizes![2]!._id}`,
  );
  await expectCheckoutAmount(phone, otherVariant!.individualPurchasePrice);
});
