interface Entry {
  enteringComponent?: string;
  initialComponent?: string;
}

/** A harvest of the farming game and the free store show their one product and lead to no other. */
export const useIsMaskOtherItemsInProductDetailScreen = ({
  enteringComponent,
  initialComponent = '',
}: Entry): boolean =>
  initialComponent === 'Grovio_Harvest' ||
  initialComponent.includes('grovio-') ||
  initialComponent.includes('Grovio_lastHarvestPurchase') ||
  enteringComponent === 'freeStore';
