import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

// Computed values change at most once with each selection, although the cart item changes several times.
const individualPrice = computed(() => selectedOption()?.individualPurchasePrice);
const teamPrice = computed(() => selectedOption()?.teamPurchasePrice);

/** Returns the prices of the selected option. Call this in an `observer`. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useValueWhileFocused(() => individualPrice.get()),
  selectedOptionTeamPrice: useValueWhileFocused(() => teamPrice.get()),
});
