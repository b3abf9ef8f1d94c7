import { commitLocalUpdate } from 'react-relay';
import { ConnectionHandler, type Environment } from 'relay-runtime';
import { prependToConnection, removeFromConnection } from '../net/relayConnections';

/** Moves or adds a product whose fields are in the store already. A list that was never loaded stays away. */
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
