import { fetchQuery, graphql } from 'react-relay';
import { onlyRecords } from '../net/onlyRecords';
import type { Order } from '../net/records/Order';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { isNewUser } from '../purchase/bars/isNewUser';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import type { nextOpenTeamQuery } from './__generated__/nextOpenTeamQuery.graphql';
import type { PurchaseAlert, PurchaseFlow } from './PurchaseFlow';
import { setTeamOfCartItems } from './purchaseGuards';

const shopTeamType = 'zumivoBot';

export async function findReplacementTeamId({
  teamDealId,
  itemInfo,
}: Order): Promise<string | undefined> {
  if (!teamDealId) return undefined;
  const response = await fetchQuery<nextOpenTeamQuery>(
    getRelayEnvironment(),
    graphql`
      query nextOpenTeamQuery($teamDealId: String!, $itemId: String!) {
        teamDeal(_id: $teamDealId) {
          teamDealType
        }
        product(_id: $itemId) {
          teamDeals {
            _id
            isCompleted
            teamDealType
          }
        }
      }
    `,
    { teamDealId, itemId: itemInfo.itemId },
  )
    .toPromise()
    .catch(() => undefined);
  const canUseShopTeam =
    isNewUser(UserStore.userInfo) || response?.teamDeal?.teamDealType === shopTeamType;
  if (!canUseShopTeam) return undefined;
  return response?.product?.teamDeals?.find(
    ({ _id, isCompleted, teamDealType }) =>
      teamDealType === shopTeamType && !isCompleted && _id !== teamDealId,
  )?._id;
}

/**
 * If the team of the order is full or canceled, moves the order to another team or returns an alert. Skips carts with
 * several team orders.
 */
export async function ensureTeamIsOpen({
  closeScreen,
}: PurchaseFlow): Promise<PurchaseAlert | undefined> {
  const teams = onlyRecords((await OrderStore.checkTeamDeals())?.data) ?? [];
  const [team] = teams;
  if (!team || teams.length > 1 || !(team.teamCompleted || team.deletedAt)) return undefined;
  const isTeamOrder = ({ _id }: Order) => _id === team.orderId;
  const cartItem = OrderStore.currentUserOrdersList.find(isTeamOrder);
  const replacementTeamId = cartItem && (await findReplacementTeamId(cartItem));
  if (replacementTeamId) {
    setTeamOfCartItems(isTeamOrder, replacementTeamId);
    return undefined;
  }
  return [
    '팀구매 참여 실패',
    `해당 팀구매는 ${team.teamCompleted ? '마감' : '취소'}되었어요. 새롭게 팀구매를 시작할까요?`,
    { text: '새 팀구매 시작', onPress: () => setTeamOfCartItems(isTeamOrder) },
    { text: '돌아가기', onPress: closeScreen },
  ];
}
