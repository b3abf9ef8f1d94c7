import { useMemo } from 'react';
import {
  type CardNode,
  type CustomCatalogCard,
  catalogRows,
  type ListRow,
  type Placeholder,
  type SectionRow,
} from './catalogRows';

const noCustomCards: CustomCatalogCard[] = [];

/** The rows of a list: the sections above, then the cards. */
export function useNormalizeCatalogItemList<Card extends CardNode>({
  items,
  customCards = noCustomCards,
  headerSections,
  numColumns,
}: {
  items: readonly (Card | Placeholder)[];
  customCards?: readonly CustomCatalogCard[];
  headerSections?: readonly (SectionRow | null | undefined | false)[];
  numColumns: number;
}): ListRow<Card>[] {
  const rows = useMemo(
    () => catalogRows(items, customCards, numColumns),
    [items, customCards, numColumns],
  );
  return useMemo(
    () => [...(headerSections ?? []).filter((section) => !!section), ...rows],
    [headerSections, rows],
  );
}
