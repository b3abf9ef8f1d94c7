import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';

/** Whether the user has paid for a place in the team. */
export const hasJoinedTeam = (teamDealId?: string) =>
  Boolean(teamDealId) &&
  OrderStore.loadedUserOrdersList.some(
    (order) =>
      order.teamDealId === teamDealId &&
      order.status !== 'pre-pay' &&
      order.status !== 'canceled-team-gathering',
  );

interface Team {
  readonly _id: string;
  readonly membersInfo?: readonly { readonly _id: string }[] | null;
}

/** Whether the user is in the team. After a payment the backend's list of members can lag behind the user's orders. */
export const isTeamMember = ({ _id, membersInfo }: Team) =>
  Boolean(membersInfo?.some((member) => member._id === UserStore.userId)) || hasJoinedTeam(_id);
