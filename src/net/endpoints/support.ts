import { service } from '../service';

const { get } = service('backendUrl');

export const support = {
  getBeautyRecommendationCondition: (userId: string) =>
    get<boolean>('/pricelab/is-ai-beauty-user', { userId }),
  getFashionRecommendationCondition: (userId: string) =>
    get<boolean>('/pricelab/is-ai-fashion-user', { userId }),
};
