import { service } from '../service';

const { post } = service('backendUrl');

/** What the user does, told to the backend. Hardly anybody waits for an answer. */
export const usageLogs = {
  recordEventLog: (eventLocation: string, eventAction?: string) =>
    post('/users/event-log', { eventLocation, eventAction }),
  uploadUserUsage: (userUsageId: string, screen: string) =>
    post('/users/usages', { userUsageId, screen }),
  uploadUserImpressionItemsList: (impressionId: string, impressionItems: readonly object[]) =>
    post('/users/impressions', { impressionId, impressionItems }),
  /** By the id of the large category, or "total", and then of the medium one. */
  uploadUserWeightsPerCategory: (
    weightsPerMediumCategories: Record<string, Record<string, number>>,
  ) => post('/users/category-weights', { weightsPerMediumCategories }),
  uploadUserWeightsPerLargeCategory: (weightsPerLargeCategories: Record<string, number>) =>
    post('/users/category-weights/large', { weightsPerLargeCategories }),
};
