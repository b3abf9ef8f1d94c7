import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

// Computed: the cart item changes several times with each choice, and its prices at most once.
const individualPrice = computed(() => selectedOption()?.individualPurchasePrice);
const teamPrice = computed(() => selectedOption()?.teamPurchasePrice);

/** What the chosen option costs, alone and in a team. For observers: the choice stands in the cart item. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useValueWhileFocused(() => individualPrice.get()),
  selectedOptionTeamPrice: useValueWhileFocused(() => teamPrice.get()),
});
