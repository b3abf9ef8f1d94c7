import { jsonHeader, service } from '../service';

export const teamDeals = {
  deleteMeetUp: () => service('backendUrl', jsonHeader).remove('/users/meet-ups'),
};
