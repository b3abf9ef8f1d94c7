import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

// `computed` avoids re-renders while the price stays the same.
const individualPrice = computed(() => selectedOption()?.individualPurchasePrice);
const teamPrice = computed(() => selectedOption()?.teamPurchasePrice);

/** Call this in an `observer`. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useValueWhileFocused(() => individualPrice.get()),
  selectedOptionTeamPrice: useValueWhileFocused(() => teamPrice.get()),
});
