import { getFirstPurchaseDealError } from '../deals/firstPurchase/steps';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { isSuccess } from '../net/unwrap';
import type { DialogButton } from '../platform/dialogs';
import { OrderStore } from '../stores/OrderStore';
import { findCurrentOptionPrice } from '../stores/order/findOptionPrice';
import {
  getPointShortageAlert,
  hasDeletedAccountPurchased,
  hasDeletedAccountPurchasedLotteryItem,
  hasDeletedAccountPurchasedViralItem,
  hasJoinedTeamOf,
  hasPurchasedViralOption,
  hasValidPurchase,
} from '../stores/order/purchaseEligibility';
import { waitForServerDates } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { hasJoinedTeam } from '../teams/isTeamMember';
import { toEpochMs } from '../text/toKoreanTime';
import {
  createAlreadyPaidAlert,
  createUnknownPaymentAlert,
  isSignedOut,
  orderNotSentAlert,
  signedOutAlert,
} from './outcomes';
import type { PurchaseAlert, PurchaseFlow } from './PurchaseFlow';

type Guard = () => PurchaseAlert | false | undefined | Promise<PurchaseAlert | false | undefined>;

const cart = () => OrderStore.currentUserOrdersList;
const characteristicsOf = ({ itemInfo }: Order) => itemInfo.characteristicItem ?? {};
const someCartItem = (matches: (cartItem: Order) => unknown) =>
  cart().some((cartItem) => matches(cartItem));

const someCartItemAsync = async (
  matches: (cartItem: Order) => unknown,
  check: (itemId: string) => Promise<boolean>,
) =>
  (
    await Promise.all(
      cart()
        .filter(matches)
        .map(({ itemInfo }) => check(itemInfo.itemId)),
    )
  ).includes(true);

const joinsAsNewUser = ({ teamDealId, itemInfo }: Order) =>
  teamDealId && itemInfo.isNewUserOnlyItem;
const joinsForViralOption = ({ teamDealId, itemInfo, selectedOption }: Order) =>
  teamDealId && itemInfo.isViralItem && selectedOption?.isViralOption;
const joinsLottery = ({ teamDealId, itemInfo }: Order) => teamDealId && itemInfo.isLotteryItem;

const isRejoining = ({ teamDealId }: Order) => hasJoinedTeam(teamDealId);

/** Assigns cart items to a team. Without `teamDealId`, the items open new teams. */
export const setTeamOfCartItems = (matches: (cartItem: Order) => boolean, teamDealId?: string) =>
  OrderStore.setCurrentUserOrdersList(
    cart().map((cartItem) => (matches(cartItem) ? { ...cartItem, teamDealId } : cartItem)),
  );

/** Stores the remaining stock of a cart item, so that `QuantityStepper` can limit the quantity. */
const updateStockNumber = (orderId: string | undefined, stockNumber: number) =>
  OrderStore.setCurrentUserOrdersList(
    cart().map((cartItem) =>
      cartItem._id === orderId
        ? { ...cartItem, selectedOption: { ...cartItem.selectedOption, stockNumber } }
        : cartItem,
    ),
  );

/** Returns an alert if the product's options have changed or too few pieces are left. */
async function checkStock(
  { itemInfo, quantity = 1, createdAt, ...cartItem }: Order,
  leaveButton: DialogButton,
): Promise<PurchaseAlert | undefined> {
  const { itemId, characteristicItem, guerrillaBiddingInfo } = itemInfo;
  const dealType = characteristicItem?.dealType ?? undefined;
  const response = await BackendApis.checkItemSoldOut(itemId, dealType, guerrillaBiddingInfo);
  const { soldOut, updatedAt, optionsInfo } = (response?.status === 2000 && response.data) || {};
  await waitForServerDates();
  if (toEpochMs(updatedAt) > toEpochMs(createdAt))
    return ['', '해당 상품의 옵션정보가 변경되었습니다. 옵션을 다시 선택해 주세요.', leaveButton];

  const { totalOptions, optionPrices } = optionsInfo ?? {};
  const { optionIndices } = cartItem;
  const isSameProduct = optionIndices && Object.keys(optionIndices).length === totalOptions?.length;
  const option =
    totalOptions && optionPrices && isSameProduct
      ? findCurrentOptionPrice(
          { ...cartItem.selectedOption, ...optionIndices },
          { totalOptions, optionPrices },
        )
      : undefined;
  const remainingStock = soldOut || option?.sold_out ? 0 : (option?.stockNumber ?? quantity);
  if (remainingStock >= quantity) return undefined;
  if (remainingStock <= 0)
    return [
      '',
      '해당 상품 주문량이 많아 품절되었습니다. 재입고 이후에 구매를 다시 도전해주세요.',
      leaveButton,
    ];
  updateStockNumber(cartItem._id, remainingStock);
  return [
    '',
    `현재 재고로 주문 가능한 최대 수량은 ${remainingStock}개예요. 수량을 줄이고 다시 결제해주세요.`,
    { text: '확인' },
  ];
}

/** The checks before a payment, in this order. The first alert stops the purchase. */
export function purchaseGuards(purchase: PurchaseFlow): Guard[] {
  const { navigation, closeScreen, hasConfirmedPhone } = purchase;
  const createOkButton = (onPress?: () => void): DialogButton => ({ text: '확인', onPress });
  const createLeaveButton = (text = '돌아가기'): DialogButton => ({ text, onPress: closeScreen });
  const user = UserStore.userInfo;
  const newMembersOnlyAlert: PurchaseAlert = [
    '',
    '해당 상품 팀구매 참여는 주미보 신규회원만 가능해요. 팀구매 열기는 횟수 제한 없이 가능해요. 새 팀구매를 열어보세요!',
    createLeaveButton('확인'),
  ];
  const firstPurchaseOnlyAlert: PurchaseAlert = [
    '',
    '해당 상품 팀구매 참여는 주미보 첫 구매 고객만 가능해요. 새 팀구매를 시작해보세요!',
    createLeaveButton('확인'),
  ];
  const viralAlreadyBoughtAlert: PurchaseAlert = [
    '',
    '이미 구입하셔서 팀 참여는 불가해요. 새 팀구매를 시작해보세요!',
    createLeaveButton('확인'),
  ];
  const lotteryAlreadyBoughtAlert: PurchaseAlert = [
    '',
    '이미 해당 추첨 상품을 구입하셔서 팀 참여는 불가해요. 새 팀구매를 시작해보세요!',
    createLeaveButton('확인'),
  ];

  return [
    () =>
      user.needsLogin && [
        '',
        '주문자 확인을 위해서 먼저 간편 로그인을 진행해주세요!',
        createOkButton(),
      ],
    async () => {
      const refusal = await getPointShortageAlert(cart()[0]!);
      return refusal && [...refusal, createOkButton()];
    },
    () =>
      !user.isAdultAuthenticated &&
      someCartItem(({ itemInfo }) => itemInfo.isAgeLimited) && [
        '알림',
        '성인만 구매할 수 있는 상품이 있어요. 본인인증 후 구매할 수 있어요.',
        createOkButton(() =>
          navigation.push('SelfAuthenticationScreen', { onSuccess: () => navigation.pop() }),
        ),
        { text: '취소' },
      ],
    () =>
      Math.max(user.addressRegisterLogsNum ?? 0, UserStore.leftUserRegisteredAddressLogsNum) >
        1000 && [
        '',
        '고객님의 계정은 주소지 등록 횟수가 너무 많아서 구매가 제한되었어요. 자세한 사항은 주미보 고객센터로 문의해주세요.',
        createOkButton(),
      ],
    async () =>
      someCartItem((cartItem) => characteristicsOf(cartItem).isGrovioItem) &&
      (await BackendApis.getGrovioKey())?.data?.key !== UserStore.grovioKey && [
        '오류가 발생했어요.',
        '잠시 후 다시 시도해주세요.',
        createOkButton(() =>
          navigation.navigate('MainBottomTabNavigator', {
            screen: 'MainALargeCategoryTabNavigator',
          }),
        ),
      ],
    async () => {
      if (!someCartItem((cartItem) => characteristicsOf(cartItem).isZeroWonStoreItem)) return;
      const response = await BackendApis.getZeroWonStoreTeamInfo();
      if (!isSuccess(response))
        return [
          '오류 안내',
          '알 수 없는 오류가 발생했어요 다시 시도해 주세요. 문의사항은 고객센터를 이용해주세요',
          createOkButton(),
        ];
      return (
        response.data?.isReceived && [
          '주문 불가 안내',
          '24시간 내에 상품을 수령한 기록이 있어요. 문의사항은 고객센터를 이용해주세요',
          createOkButton(),
        ]
      );
    },
    () =>
      someCartItem(({ _id, selectedOption }) => !_id || !selectedOption) && [
        '',
        '주문 내역이 정확하지 않습니다. 잠시 후 다시 시도해주세요.',
        createLeaveButton('확인'),
      ],
    async () => {
      const payment = await OrderStore.checkCartPayment();
      if (payment === 'no response') return isSignedOut() ? signedOutAlert : orderNotSentAlert;
      if (payment === 'unknown') return createUnknownPaymentAlert(purchase);
      return payment === 'paid' && createAlreadyPaidAlert(purchase);
    },
    () => {
      if (user.defaultAddressInfo?.addressId) return;
      const origin = 'OrderMain';
      return user.addressesInfo?.length
        ? [
            '선택한 배송지가 없습니다.',
            '상품을 받으실 배송지를 선택해주세요.',
            createOkButton(() => navigation.navigate('ShippingAddress', { origin })),
          ]
        : [
            '등록한 배송지가 없습니다.',
            '상품을 받으실 배송지를 등록해주세요.',
            createOkButton(() => navigation.navigate('AddShippingAddress', { origin })),
          ];
    },
    () =>
      !hasConfirmedPhone.current &&
      someCartItem(
        (cartItem) =>
          characteristicsOf(cartItem).isGrovioItem && characteristicsOf(cartItem).gifticon,
      ) && [
        '배송지 정보에 전화번호가 맞게 입력되었는지 확인하셨나요?',
        '해당 전화번호로 기프티콘을 발송해드리니, 잘 입력되었는지 꼭 확인부탁드려요.',
        createOkButton(() => {
          hasConfirmedPhone.current = true;
        }),
      ],
    () =>
      OrderStore.paymentMethodType !== 'kakao-pay' &&
      !user.representativeCardInfo?.bid && [
        '등록된 결제수단이 없습니다.',
        '결제수단을 등록해주세요.',
        { text: '등록하러 가기', onPress: () => navigation.navigate('Payment') },
      ],
    () => {
      if (!someCartItem(isRejoining)) return;
      return characteristicsOf(cart()[0]!).isGroupPurchaseItem
        ? ['모임구매 실패', '이미 참여한 모임구매는 다시 참여할 수 없어요.', createLeaveButton()]
        : [
            '팀구매 실패',
            '이미 참여한 팀에는 다시 참여할 수 없어요. 새롭게 팀구매를 시작할까요?',
            { text: '새 팀구매 시작', onPress: () => setTeamOfCartItems(isRejoining) },
            createLeaveButton(),
          ];
    },
    () =>
      someCartItem((cartItem) => {
        const { giftEventId, giftItemTargetUserPhoneNumber } = characteristicsOf(cartItem);
        return giftEventId && giftItemTargetUserPhoneNumber !== user.phoneNumber;
      }) && [
        '',
        '해당 선물의 수령자 번호와 일치하지 않아요. 내 친구들에게 따뜻한 마음을 선물하러 가볼까요?',
        // This button only closes checkout. It doesn't open the gift event.
        createLeaveButton('선물하기'),
        createLeaveButton(),
      ],
    () => {
      const refusal = getFirstPurchaseDealError(characteristicsOf(cart()[0]!).dealType, user);
      return refusal && ['', refusal, createLeaveButton('확인')];
    },
    () => someCartItem(joinsAsNewUser) && hasValidPurchase() && newMembersOnlyAlert,
    async () =>
      (await someCartItemAsync(joinsAsNewUser, hasDeletedAccountPurchased)) &&
      firstPurchaseOnlyAlert,
    () =>
      someCartItem(
        (cartItem) =>
          joinsForViralOption(cartItem) && hasPurchasedViralOption(cartItem.itemInfo.itemId),
      ) && viralAlreadyBoughtAlert,
    () =>
      someCartItem(
        (cartItem) => joinsLottery(cartItem) && hasJoinedTeamOf(cartItem.itemInfo.itemId),
      ) && lotteryAlreadyBoughtAlert,
    async () =>
      (await someCartItemAsync(joinsForViralOption, hasDeletedAccountPurchasedViralItem)) &&
      viralAlreadyBoughtAlert,
    async () =>
      (await someCartItemAsync(joinsLottery, hasDeletedAccountPurchasedLotteryItem)) &&
      lotteryAlreadyBoughtAlert,
    async () => {
      if (characteristicsOf(cart()[0]!).dealType === 'sampleExperience') return;
      for (const cartItem of cart()) {
        const stockAlert = await checkStock(cartItem, createLeaveButton('확인'));
        if (stockAlert) return stockAlert;
      }
    },
  ];
}
