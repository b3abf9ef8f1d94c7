import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../navigation/openScreen';
import { BackendApis } from '../net/BackendApis';
import type { CardInfo } from '../net/records/UserInfo';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { AddPayment } from './AddPayment';
import { ConsentSection } from './ConsentSection';

test('of several cards the one that was pressed is charged, at its own gateway', async () => {
  const card = (cardName: string, cardLastNumbers: string, more: object) =>
    ({ paymentMethodId: cardName, bid: cardName, cardName, cardLastNumbers, ...more }) as CardInfo;
  const cardsInfo = [card('국민', '1111', {}), card('신한', '2222', { pgCompany: 'payple' })];
  UserStore.changeUserInfo({ cardsInfo, representativeCardInfo: cardsInfo[0] });
  await openScreen({ Checkout: () => <AddPayment KakaoSupportPriceOpenStatus={false} /> });
  await act(async () => fireEvent.press(screen.getByText(/신한/)));
  expect(UserStore.userInfo.representativeCardInfo).toMatchObject({ paymentMethodId: '신한' });
  expect(OrderStore.paymentMethodType).toBe('payple');
  screen.getByRole('radio', { name: /신한/, checked: true });
});

test('the consent names the seller of this purchase', async () => {
  jest
    .spyOn(BackendApis, 'getOrderPolicy')
    .mockImplementation(
      async (sellerId) =>
        ({ sellerName: `${sellerId} 과수원`, html: '<p>이름, 주소</p>' }) as never,
    );
  await openScreen({ Checkout: () => <ConsentSection sellerId="햇살" /> });
  fireEvent.press(await screen.findByText('개인정보 제공 동의 : 햇살 과수원'));
  expect(screen.UNSAFE_getByType('WebView' as never).props.source.html).toContain('이름, 주소');
});
