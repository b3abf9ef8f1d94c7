import { fetchQuery } from 'react-relay';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { ItemStore } from '../stores/ItemStore';
import CatalogProductsLoaderQueryNode, {
  type CatalogProductsLoaderQuery,
} from './__generated__/CatalogProductsLoaderQuery.graphql';
import { type CatalogQuery, toCatalogQueryVariables } from './toCatalogQueryVariables';

/** Preloads the first page of a `CatalogProductList` with the same properties. */
export const preloadCatalog = (query: CatalogQuery) =>
  fetchQuery<CatalogProductsLoaderQuery>(
    getRelayEnvironment(),
    CatalogProductsLoaderQueryNode,
    toCatalogQueryVariables(query, ItemStore.journeyBlock),
  ).toPromise();
