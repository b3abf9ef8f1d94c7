import { OrderStore } from '../../stores/OrderStore';

/** What the chosen option costs, alone and in a team. For observers: the choice stands in the order entry. */
export function useGetSelectedOptionPrice() {
  const option = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;
  return {
    selectedOptionIndividualPrice: option?.individualPurchasePrice,
    selectedOptionTeamPrice: option?.teamPurchasePrice,
  };
}
