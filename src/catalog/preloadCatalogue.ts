import { fetchQuery } from 'react-relay';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { ItemStore } from '../stores/ItemStore';
import CatalogProductsLoaderQueryNode, {
  type CatalogProductsLoaderQuery,
} from './__generated__/CatalogProductsLoaderQuery.graphql';
import { type CatalogueRun, catalogueVariables } from './catalogueVariables';

/** Asks for the first page of a `CatalogProductList` that will soon be drawn with the same properties. */
export const preloadCatalogue = (run: CatalogueRun) =>
  fetchQuery<CatalogProductsLoaderQuery>(
    getRelayEnvironment(),
    CatalogProductsLoaderQueryNode,
    catalogueVariables(run, ItemStore.journeyBlock),
  ).toPromise();
