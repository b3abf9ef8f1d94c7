import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { orderedProduct } from '../catalogue/itemRecords';

const hour = 60 * 60 * 1000;
const day = 24 * hour;

type Story = Partial<Order> & { daysAgo: number };

/** Somebody who has bought here for long: an order of every kind and age. */
export function addOlderOrders(books: Database, phoneNumber: string) {
  const { accounts, clock, orders, products, reviews, teams, visits } = books;
  const buyer = accounts.memberWithPhone(phoneNumber)!;
  const now = clock.now().getTime();
  // Has just been asked for stars: nothing lies over the home at the start.
  buyer.permanentMarks.reviewNudgeModal = { updatedAt: clock.now().toISOString() };
  buyer.isPayedUser = true;
  const ago = (days: number) => new Date(now - days * day).toISOString();
  const parcel = (sentDaysAgo: number, arrivedDaysAgo?: number) => ({
    shippingCompanyCode: '04',
    shippingCompanyName: '주미로지스',
    shippingNumber: '640012345678',
    trackingDetail: [
      {
        _id: 'a',
        level: 2,
        kind: '집화처리',
        where: '파주 물류센터',
        timeString: ago(sentDaysAgo),
      },
      ...(arrivedDaysAgo === undefined
        ? []
        : [
            {
              _id: 'b',
              level: 6,
              kind: '배송완료',
              where: '수령지',
              timeString: ago(arrivedDaysAgo),
            },
          ]),
    ],
  });
  const cancelInfo = (days: number, cancelReason = 'Changed my mind') => ({
    cancelReason,
    cancelRequestedAt: ago(days),
    cancelApprovedAt: ago(days),
  });

  const stories: Story[] = [
    { daysAgo: 0.02, status: 'pre-pay' },
    // Nobody has joined within a day.
    { daysAgo: 25 / 24, status: 'team-gathering', isTeamDeal: true },
    { daysAgo: 0.1, status: 'pre-shipping', preShippingTimeStamp: ago(0.1) },
    { daysAgo: 1, status: 'pre-shipping', excelDownloadedAt: ago(0.5) },
    {
      daysAgo: 2,
      status: 'canceling-pre-shipping',
      statusBefore: 'pre-shipping',
      cancelInfo: { cancelRequestedAt: ago(1) },
    },
    { daysAgo: 3, status: 'shipping', actualShippingTimeStamp: ago(1), shippingInfo: parcel(1) },
    {
      daysAgo: 5,
      status: 'canceling-shipping',
      statusBefore: 'shipping',
      actualShippingTimeStamp: ago(4),
      shippingInfo: parcel(4),
      cancelInfo: { cancelReason: '단순 변심', cancelRequestedAt: ago(3) },
    },
    { daysAgo: 6, status: 'arrived', shippingInfo: parcel(5, 3) },
    { daysAgo: 15, status: 'arrived', shippingInfo: parcel(14, 12) },
    {
      daysAgo: 20,
      status: 'refunding',
      statusBefore: 'arrived',
      shippingInfo: parcel(19, 17),
      refundInfo: { refundReason: '단순 변심', refundRequestedAt: ago(2) },
    },
    { daysAgo: 33, status: 'reviewed', shippingInfo: parcel(32, 31) },
    { daysAgo: 38, status: 'canceled-pre-shipping', cancelInfo: cancelInfo(37) },
    { daysAgo: 40, status: 'canceled-team-gathering', cancelInfo: cancelInfo(39) },
    {
      daysAgo: 42,
      status: 'canceled-shipping',
      actualShippingTimeStamp: ago(41),
      shippingInfo: parcel(41),
      cancelInfo: cancelInfo(40, '배송 문제'),
      cancelLogs: [cancelInfo(40, '배송 문제')],
    },
    {
      daysAgo: 45,
      status: 'refunded',
      shippingInfo: parcel(44, 42),
      refundInfo: {
        refundReason: '상품 문제',
        refundRequestedAt: ago(40),
        refundApprovedAt: ago(37),
      },
    },
    { daysAgo: 64, status: 'arrived', shippingInfo: parcel(63, 61) },
  ];
  const sold = products.all.filter(({ soldOut, deal }) => !soldOut && deal === undefined);
  const bought = stories.map((_, place) => sold[place * 7]!);
  for (const product of bought.toReversed()) visits.add(buyer, product);
  stories.forEach(({ daysAgo, ...story }, place) => {
    const product = bought[place]!;
    const ordered = orderedProduct(product);
    const option = [ordered.itemInfo.optionsInfo.optionPrices].flat(2)[0]!;
    const team = story.isTeamDeal ? teams.open(product, buyer) : undefined;
    if (team) team.createdAt = ago(daysAgo);
    const order = orders.add(buyer, {
      createdAt: ago(daysAgo),
      payedAt: story.status === 'pre-pay' ? undefined : ago(daysAgo),
      teamDealId: team?._id,
      ...(ordered as Pick<Order, 'categoryInfo' | 'itemInfo'>),
      selectedOption: { ...option, 0: 0, 1: 0 },
      optionIndices: { 0: 0 },
      totalPrice: team ? option.teamPurchasePrice : option.individualPurchasePrice,
      shippingFee: 0,
      addressInfo: buyer.defaultAddressInfo,
      paymentInfo: { paymentMethodType: 'nice-pay' },
      ...story,
    });
    if (order.status === 'reviewed')
      reviews.add(product, {
        orderId: order._id,
        createdAt: ago(daysAgo - 4),
        stars: 4,
        serviceStars: 5,
        writer: { _id: buyer._id, name: buyer.userName, imageUri: null },
        isAnonymous: false,
        isExperience: false,
        text: '포장이 꼼꼼하고 배송도 빨랐어요. 다음에도 여기서 살게요.',
        photos: [],
        option: product.variants[0]!.name,
        nthPurchase: 1,
      });
  });
}
