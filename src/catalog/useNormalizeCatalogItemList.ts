/*
 * Puts the header sections before the catalog rows built from the items, and compares the result
 * with that of the previous calculation to keep unchanged row objects.
 */
import { useMemo, useRef } from 'react';
import {
  type CardNode,
  type CustomCatalogCard,
  type ListRow,
  reuseUnchangedRows,
  type SectionRow,
  type SkeletonItem,
  toCatalogRows,
} from './catalogRows';

/**
 * One shared array, as a new default on each render would make `useMemo` calculate again.
 */
const noCustomCards: CustomCatalogCard[] = [];

/** Returns the items as list rows. Unchanged rows stay the same objects, so that the list doesn't re-render them. */
export function useNormalizeCatalogItemList<Card extends CardNode>({
  items,
  customCards = noCustomCards,
  headerSections,
  numColumns,
}: {
  items: readonly (Card | SkeletonItem)[];
  customCards?: readonly CustomCatalogCard[];
  headerSections?: readonly (SectionRow | null | undefined | false)[];
  numColumns: number;
}): ListRow<Card>[] {
  const previousRows = useRef<ListRow<Card>[]>([]);
  return useMemo(() => {
    // Callers can write `condition && section`; what is left out gives no row.
    const sections = (headerSections ?? []).filter((section) => !!section);
    const rows = [...sections, ...toCatalogRows(items, customCards, numColumns)];
    previousRows.current = reuseUnchangedRows(rows, previousRows.current);
    return previousRows.current;
  }, [items, customCards, headerSections, numColumns]);
}
