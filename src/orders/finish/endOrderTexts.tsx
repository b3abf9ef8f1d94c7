/*
 * Builds the title, the lines and the display flags that `EndOrderTextBlock` renders.
 * `endOrderTexts` maps an order state to a function that works out names and amounts from the
 * order. The two gathering states go through `whileGathering`, which switches to a fixed text when
 * the time is up. The map is partial: `individualTenKPurchase`, for example, has no entry, so
 * callers have to handle a missing function.
 */
import type { ReactNode } from 'react';
import type { Order, OrderState } from '../../net/records/Order';
import { pointsForDiscount } from '../../stores/order/calculateCartItemPrice';
import { cashbackOf } from '../../stores/order/cashback';
import { getAmountPaid } from '../../stores/order/getAmountToPay';
import { hasGatheringEnded } from '../../teams/gatheringWindow';
import { getMemberCount } from '../../teams/getMemberCount';
import { withCommas } from '../../text/withCommas';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { Text } from '../../ui/text/Text';

const Bold = ({ children }: { children: ReactNode }) => (
  <Text style={{ fontWeight: 'bold' }}>{children}</Text>
);
const Red = ({ children }: { children: ReactNode }) => (
  <Text style={{ color: ColorPalette.priceRed, fontWeight: 'bold' }}>{children}</Text>
);

/**
 * Flags that are left out count as `false`, so a text names only the parts that it needs.
 */
export interface EndOrderText {
  title: ReactNode;
  /** Size of the two images beside the title. */
  pictureSize?: number;
  /**
   * May contain falsy entries, which `EndOrderTextBlock` drops.
   */
  lines: ReactNode[];
  showsTeam?: boolean;
  /** Whether the remaining time to join the team is shown. */
  isGathering?: boolean;
  hasTeamGuide?: boolean;
}

/**
 * The fallback keeps callers free of null checks when they shorten or insert the name.
 */
const firstMember = ({ teamDealInfo }: Order) => teamDealInfo?.membersInfo?.[0]?.userName ?? '';

/**
 * With a threshold of 3 and a count of 2, one member is missing. `Math.max` prevents a negative
 * number if the team has more members than needed.
 */
const missingMembers = ({ teamDealInfo }: Order) =>
  Math.max((teamDealInfo?.teamDealThreshold ?? 2) - getMemberCount(teamDealInfo), 0);

/** Returns the saving compared with buying alone. */
function savingOf(order: Order) {
  const individualPrice =
    (order.selectedOption?.individualPurchasePrice ?? 0) * (order.quantity ?? 1);
  // For example, two pieces at 5000 plus 3000 for shipping cost 13,000 alone, so after a payment
  // of 9000 the saving is 4000.
  const saving = individualPrice + (order.shippingFee ?? 0) - getAmountPaid([order]);
  // `undefined` for zero or less lets the texts leave out the amount instead of praising a saving
  // of nothing.
  return saving > 0 ? won(saving) : undefined;
}

function createJoinedTeamText(order: Order, isFirstPayed: boolean): EndOrderText {
  const saving = savingOf(order);
  const next = '바로 상품 준비를 시작할게요.';
  // A first purchase gets simpler wording without the avatars, because `showsTeam` is missing.
  if (isFirstPayed)
    return {
      title: '구매 완료!',
      lines: [
        '축하드려요!',
        saving && (
          <>
            <Bold>{saving}</Bold>을 아꼈어요.
          </>
        ),
        next,
      ],
      hasTeamGuide: true,
    };
  // The check of `userId` matters: without it, two missing IDs would be equal, and the team would
  // count as the user's own.
  const isOwnTeam = order.userId && order.teamDealInfo?.creatorId === order.userId;
  // Long names are cut to five characters to keep the line short.
  const openerName = firstMember(order).slice(0, 5);
  // The first line has four variants, depending on whether there is a saving and whether the user
  // opened the team.
  return {
    title: '팀구매 성공!',
    lines: [
      saving ? (
        <>
          {isOwnTeam ? '팀원이 모두 모여' : `${openerName}님의 팀에 참여하여`} <Bold>{saving}</Bold>
          을 아꼈어요!
        </>
      ) : isOwnTeam ? (
        '팀원이 모두 모였어요!'
      ) : (
        `${openerName}님의 팀에 참여했어요!`
      ),
      next,
    ],
    showsTeam: true,
    hasTeamGuide: true,
  };
}

/**
 * One object shared by both gathering states, so it must not be modified.
 */
const endedTeamText: EndOrderText = {
  title: '팀 모집 시간이 끝났어요.\n한 번 더 도전해보세요.',
  pictureSize: 0,
  lines: [],
  showsTeam: true,
};
/**
 * The time is checked on each call, so the same order can get a different text later.
 */
const whileGathering = (text: (order: Order) => EndOrderText) => (order: Order) =>
  hasGatheringEnded(order) ? endedTeamText : text(order);

export const endOrderTexts: Partial<
  Record<OrderState, (order: Order, isFirstPayed: boolean) => EndOrderText>
> = {
  openingTeam: whileGathering(() => ({
    title: '팀구매 열기 성공!\n팀구매 링크를 공유해보세요.',
    lines: [],
    showsTeam: true,
    isGathering: true,
  })),
  joiningTeam: whileGathering((order) => ({
    title: '팀구매 참여 성공!\n팀구매 링크를 공유해보세요.',
    lines: [
      <>
        아직 팀모집까지 <Red>{missingMembers(order)}명</Red> 부족해요!
      </>,
      '얼른 팀구매 링크를 공유해',
      '주문을 성공해보세요. 🔥',
    ],
    showsTeam: true,
    isGathering: true,
  })),
  joinedTeam: createJoinedTeamText,
  // Has no `isGathering`, so no countdown appears even though the order belongs to a team.
  teamLotteryParticipate: (order) => ({
    title: '팀추첨 참여 완료!',
    lines: [
      `${firstMember(order)}님의 팀추첨에 참여했어요!`,
      '새로운 팀추첨을 열 때는 제한이 없어요.',
      '팀추첨을 열고 친구를 초대해보세요.',
    ],
    showsTeam: true,
    hasTeamGuide: true,
  }),
  // The title is an element rather than a string, because its first line has its own size and
  // color. Without team flags, neither avatars nor the guide link appear.
  isOverProducedItem: () => ({
    title: (
      <>
        <Text style={{ color: ColorPalette.red, fontSize: 28, lineHeight: 38 }}>
          추첨 이벤트 기회!
        </Text>
        {'\n'}구매하신 상품을 공유해보세요
      </>
    ),
    pictureSize: 48,
    lines: [
      '친구가 공유 링크를 클릭하면',
      <>
        추첨을 통해 <Bold>보너스 상품</Bold>을 같이 보내드려요!
      </>,
      '당첨자에게는 안내 문자가 발송됩니다.',
    ],
  }),
  reviewEventPurchase: () => ({
    title: '구매 완료!',
    lines: [
      '구매해주셔서 감사합니다.',
      '상품을 받아보시고 솔직한 사진후기를 써주세요.',
      <>
        <Red>모든 상품에 사용할 수 있는 </Red>할인쿠폰을 드려요!
      </>,
    ],
    hasTeamGuide: true,
  }),
  reviewExperienceOrder: () => ({
    title: '체험단 참여 완료!',
    lines: [
      '체험단에 참여해 주셔서 감사합니다.',
      '상품을 받아보시고 솔직한 사진후기를 써주세요.',
      <>
        <Red>300자 이상, 사진 2장 이상</Red>은 필수예요!
      </>,
    ],
    hasTeamGuide: true,
  }),
  // The points come from `cashbackOf`, so the amount shown depends on the order.
  cashbackItemPurchase: (order) => ({
    title: '구매 완료!',
    lines: [
      '캐시백 제품을 구매해주셔서 감사합니다.',
      <>
        <Red>배송완료 후 {withCommas(cashbackOf(order))}포인트</Red>가 캐시백됩니다!
      </>,
      '포인트를 모아 쿠폰으로 교환해보세요.',
    ],
    hasTeamGuide: true,
  }),
  checkInDealItemPurchase: ({ selectedOption, quantity = 1 }) => {
    // A price difference of 2507 for two pieces gives a discount of 5014 won. Without a selected
    // option, the discount is 0.
    const discount = (selectedOption?.priceDifference ?? 0) * quantity;
    return {
      title: '구매 완료!',
      lines: [
        `10배 할인 찬스로 ${withCommas(pointsForDiscount(discount))}포인트를 사용하여`,
        <>
          <Red>{won(discount)}</Red>을 할인 받았어요!
        </>,
        '포인트를 더 모아 할인을 더 받아보세요.',
      ],
      hasTeamGuide: true,
    };
  },
};
