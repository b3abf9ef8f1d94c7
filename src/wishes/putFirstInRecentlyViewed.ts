import { commitLocalUpdate } from 'react-relay';
import { ConnectionHandler, type Environment } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

/** The product's fields must be in the Relay store. */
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
