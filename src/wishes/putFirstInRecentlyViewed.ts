import { commitLocalUpdate } from 'react-relay';
import { ConnectionHandler, type Environment } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

/**
 * Puts a product at the top of the recently viewed products. The product's fields must be in the Relay store. Does
 * nothing if the list hasn't been loaded.
 */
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
