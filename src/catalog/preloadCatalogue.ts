import { fetchQuery } from 'react-relay';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { ItemStore } from '../stores/ItemStore';
import CatalogProductsLoaderQueryNode, {
  type CatalogProductsLoaderQuery,
} from './__generated__/CatalogProductsLoaderQuery.graphql';

interface CatalogueRun {
  largeCategoryId: number;
  mediumCategoryId: number;
  queryKey: string;
  queryVariables: { isFrom?: string; enteringComponent?: string; initialComponent?: string };
}

/** Asks for the first page of a `CatalogProductList` that will soon be drawn with the same properties. */
export const preloadCatalogue = ({
  largeCategoryId,
  mediumCategoryId,
  queryKey,
  queryVariables,
}: CatalogueRun) =>
  fetchQuery<CatalogProductsLoaderQuery>(getRelayEnvironment(), CatalogProductsLoaderQueryNode, {
    alreadyViewedItemIndices: [],
    c1: largeCategoryId,
    c2: mediumCategoryId,
    journeyBlock: ItemStore.journeyBlock,
    queryKey,
    ...queryVariables,
  }).toPromise();
