import { commitLocalUpdate } from 'react-relay';
import { ConnectionHandler, type Environment } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

/** Load the product's fields into the Relay store before this call, because the list reads them from there. */
export const putFirstInRecentlyViewed = (
  environment: Environment,
  userGlobalId: string,
  productGlobalId: string,
) =>
  commitLocalUpdate(environment, (store) => {
    const key = 'RecentViewedProductsLoaderUser_recentViewedProducts';
    const list = ConnectionHandler.getConnectionID(userGlobalId, key);
    removeFromConnection(store, list, productGlobalId);
    prependToConnection(store, list, productGlobalId);
  });
