import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { useFocusedValue } from '../../ui/useFocusedValue';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

// Computed: the entry changes several times with each choice, and its prices at most once.
const individualPrice = computed(() => selectedOption()?.individualPurchasePrice);
const teamPrice = computed(() => selectedOption()?.teamPurchasePrice);

/** What the chosen option costs, alone and in a team. For observers: the choice stands in the order entry. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useFocusedValue(() => individualPrice.get()),
  selectedOptionTeamPrice: useFocusedValue(() => teamPrice.get()),
});
