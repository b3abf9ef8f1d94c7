import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

// Computed, to avoid unnecessary re-rendering. The cart item changes several times with each selection, but its prices
// change at most once.
const individualPrice = computed(() => selectedOption()?.individualPurchasePrice);
const teamPrice = computed(() => selectedOption()?.teamPurchasePrice);

/** Returns the prices of the selected option. Call this in an `observer`. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useValueWhileFocused(() => individualPrice.get()),
  selectedOptionTeamPrice: useValueWhileFocused(() => teamPrice.get()),
});
