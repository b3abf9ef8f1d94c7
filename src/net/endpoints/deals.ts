import { service } from '../service';

const { get } = service('backendUrl');

export interface BigDeal {
  dealType: string;
  isCatalogAllowed?: boolean;
  dealTagInfo?: { title: string; backgroundColor: string; fontColor: string };
}

export const deals = {
  getBigDealInfo: () => get<BigDeal[]>('/items/get-big-deal-info'),
};
