import { commitLocalUpdate } from 'react-relay';
import { ConnectionHandler, type Environment } from 'relay-runtime';

/** Moves or adds a product whose fields are in the store already. A list that was never loaded stays away. */
export const putFirstInRecentlyViewed = (
  environment: Environment,
  userGlobalId: string,
  productGlobalId: string,
) =>
  commitLocalUpdate(environment, (store) => {
    const user = store.get(userGlobalId);
    const list =
      user &&
      ConnectionHandler.getConnection(user, 'RecentViewedProductsLoaderUser_recentViewedProducts');
    const product = store.get(productGlobalId);
    if (!list || !product) return;
    const edge = ConnectionHandler.createEdge(store, list, product, 'ProductEdge');
    ConnectionHandler.deleteNode(list, productGlobalId);
    ConnectionHandler.insertEdgeBefore(list, edge);
  });
