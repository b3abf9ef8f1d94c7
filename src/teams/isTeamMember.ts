import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';

/** Checks only the loaded orders. */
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

/** Also checks the user's orders, because the backend's member list can lag behind a payment. */
export const isTeamMember = ({ _id, membersInfo }: Team) =>
  Boolean(membersInfo?.some((member) => member._id === UserStore.userId)) || hasJoinedTeam(_id);
