import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { useFromFront } from '../../ui/useFromFront';

const selectedOption = () =>
  OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.selectedOption;

// Computed: the entry changes several times with each choice, and its prices at most once.
const individualPrice = computed(() => selectedOption()?.individualPurchasePrice);
const teamPrice = computed(() => selectedOption()?.teamPurchasePrice);

/** What the chosen option costs, alone and in a team. For observers: the choice stands in the order entry. */
export const useGetSelectedOptionPrice = () => ({
  selectedOptionIndividualPrice: useFromFront(() => individualPrice.get()),
  selectedOptionTeamPrice: useFromFront(() => teamPrice.get()),
});
