import { AppConfig } from '../../config/AppConfig';
import { dataOf, service } from '../service';

const { get, post } = service('backendUrl');

export const items = {
  getItemInfoV2: ({
    itemId,
    type = '',
    itemWinnerId = '',
    generalOptionId = '',
    unitOptionId = '',
  }: {
    itemId: string;
    type?: string;
    itemWinnerId?: string;
    generalOptionId?: string;
    unitOptionId?: string;
  }) =>
    dataOf(
      get<object>(`/items/v2/${encodeURIComponent(itemId)}`, {
        type,
        codePushVersion: AppConfig.codePushVersion,
        itemWinnerId,
        generalOptionId,
        unitOptionId,
      }),
    ),
  getItemsInfoByItemIndices: (
    itemIndices: readonly unknown[],
    enteringComponent = '',
    query = '',
    isFrom = '',
    removeInappropriate = true,
  ) =>
    post<object[]>('/items/info-requests/item-indices', {
      itemIndices,
      enteringComponent,
      query,
      isFrom,
      removeInappropriate,
      codePushVersion: AppConfig.codePushVersion,
    }),
};
