import { toOrderedProduct } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';

const hour = 60 * 60 * 1000;
const day = 24 * hour;

type SeededOrder = Partial<Order> & { daysAgo: number };

export function addPastOrders(database: Database, phoneNumber: string) {
  const { accounts, clock, orders, products, reviews, teams, visits } = database;
  const user = accounts.findMemberByPhone(phoneNumber)!;
  const now = clock.now().getTime();
  // Prevents the dialog that asks for a review.
  user.permanentMarks.reviewNudgeModal = { updatedAt: clock.now().toISOString() };
  user.isPayedUser = true;
  const daysBeforeNow = (daysAgo: number) => new Date(now - daysAgo * day).toISOString();
  const createShippingInfo = (sentDaysAgo: number, arrivedDaysAgo?: number) => ({
    shippingCompanyCode: '04',
    shippingCompanyName: '주미로지스',
    shippingNumber: '640012345678',
    trackingDetail: [
      {
        _id: 'a',
        level: 2,
        kind: '집화처리',
        where: '파주 물류센터',
        timeString: daysBeforeNow(sentDaysAgo),
      },
      ...(arrivedDaysAgo === undefined
        ? []
        : [
            {
              _id: 'b',
              level: 6,
              kind: '배송완료',
              where: '수령지',
              timeString: daysBeforeNow(arrivedDaysAgo),
            },
          ]),
    ],
  });
  const cancelInfo = (daysAgo: number, cancelReason = 'Changed my mind') => ({
    cancelReason,
    cancelRequestedAt: daysBeforeNow(daysAgo),
    cancelApprovedAt: daysBeforeNow(daysAgo),
  });

  const seededOrders: SeededOrder[] = [
    { daysAgo: 0.02, status: 'pre-pay' },
    // Nobody joined the team within a day.
    { daysAgo: 25 / 24, status: 'team-gathering', isTeamDeal: true },
    { daysAgo: 0.1, status: 'pre-shipping', preShippingTimeStamp: daysBeforeNow(0.1) },
    { daysAgo: 1, status: 'pre-shipping', excelDownloadedAt: daysBeforeNow(0.5) },
    {
      daysAgo: 2,
      status: 'canceling-pre-shipping',
      statusBefore: 'pre-shipping',
      cancelInfo: { cancelRequestedAt: daysBeforeNow(1) },
    },
    {
      daysAgo: 3,
      status: 'shipping',
      actualShippingTimeStamp: daysBeforeNow(1),
      shippingInfo: createShippingInfo(1),
    },
    {
      daysAgo: 5,
      status: 'canceling-shipping',
      statusBefore: 'shipping',
      actualShippingTimeStamp: daysBeforeNow(4),
      shippingInfo: createShippingInfo(4),
      cancelInfo: { cancelReason: '단순 변심', cancelRequestedAt: daysBeforeNow(3) },
    },
    { daysAgo: 6, status: 'arrived', shippingInfo: createShippingInfo(5, 3) },
    { daysAgo: 15, status: 'arrived', shippingInfo: createShippingInfo(14, 12) },
    {
      daysAgo: 20,
      status: 'refunding',
      statusBefore: 'arrived',
      shippingInfo: createShippingInfo(19, 17),
      refundInfo: { refundReason: '단순 변심', refundRequestedAt: daysBeforeNow(2) },
    },
    { daysAgo: 33, status: 'reviewed', shippingInfo: createShippingInfo(32, 31) },
    { daysAgo: 38, status: 'canceled-pre-shipping', cancelInfo: cancelInfo(37) },
    { daysAgo: 40, status: 'canceled-team-gathering', cancelInfo: cancelInfo(39) },
    {
      daysAgo: 42,
      status: 'canceled-shipping',
      actualShippingTimeStamp: daysBeforeNow(41),
      shippingInfo: createShippingInfo(41),
      cancelInfo: cancelInfo(40, '배송 문제'),
      cancelLogs: [cancelInfo(40, '배송 문제')],
    },
    {
      daysAgo: 45,
      status: 'refunded',
      shippingInfo: createShippingInfo(44, 42),
      refundInfo: {
        refundReason: '상품 문제',
        refundRequestedAt: daysBeforeNow(40),
        refundApprovedAt: daysBeforeNow(37),
      },
    },
    { daysAgo: 64, status: 'arrived', shippingInfo: createShippingInfo(63, 61) },
  ];
  const availableProducts = products.all.filter(
    ({ soldOut, deal }) => !soldOut && deal === undefined,
  );
  const orderedProducts = seededOrders.map((_, index) => availableProducts[index * 7]!);
  for (const product of orderedProducts.toReversed()) visits.add(user, product);
  seededOrders.forEach(({ daysAgo, ...seededOrder }, index) => {
    const product = orderedProducts[index]!;
    const productRecord = toOrderedProduct(product);
    const option = [productRecord.itemInfo.optionsInfo.optionPrices].flat(2)[0]!;
    const team = seededOrder.isTeamDeal ? teams.open(product, user) : undefined;
    if (team) team.createdAt = daysBeforeNow(daysAgo);
    const order = orders.add(user, {
      createdAt: daysBeforeNow(daysAgo),
      payedAt: seededOrder.status === 'pre-pay' ? undefined : daysBeforeNow(daysAgo),
      teamDealId: team?._id,
      ...(productRecord as Pick<Order, 'categoryInfo' | 'itemInfo'>),
      selectedOption: { ...option, 0: 0, 1: 0 },
      optionIndices: { 0: 0 },
      totalPrice: team ? option.teamPurchasePrice : option.individualPurchasePrice,
      shippingFee: 0,
      addressInfo: user.defaultAddressInfo,
      paymentInfo: { paymentMethodType: 'nice-pay' },
      ...seededOrder,
    });
    if (order.status === 'reviewed')
      reviews.add(product, {
        orderId: order._id,
        createdAt: daysBeforeNow(daysAgo - 4),
        stars: 4,
        serviceStars: 5,
        writer: { _id: user._id, name: user.userName, imageUri: null },
        isAnonymous: false,
        isExperience: false,
        text: '포장이 꼼꼼하고 배송도 빨랐어요. 다음에도 여기서 살게요.',
        photos: [],
        option: product.variants[0]!.name,
        nthPurchase: 1,
      });
  });
}
