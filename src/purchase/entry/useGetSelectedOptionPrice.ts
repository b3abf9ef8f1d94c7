/*
 * Reads both prices of the option selected in the current cart item; they are undefined while
 * there is no item or selection.
 */
import { OrderStore } from '../../stores/OrderStore';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

/** Call this in an `observer`. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useValueWhileFocused(
    () => selectedOption()?.individualPurchasePrice,
  ),
  selectedOptionTeamPrice: useValueWhileFocused(() => selectedOption()?.teamPurchasePrice),
});
