/*
 * Finds products by the words of a query and corrects misspelled words. Both functions share the
 * entries prepared by `createSearchIndex`, which reflect the given products at that moment, so
 * later changes to the array have no effect.
 */
import type { Product } from '../seeds/Product';
import { findSeller } from '../seeds/sellerList';
import { correctSpelling } from '../seeds/spelling';
import { categoryTree } from './categories';

export const normalizeText = (text: string) => text.toLowerCase().replaceAll(/\s/g, '');

/**
 * The name of each medium category, followed by the name of its large category. The keys are the ids of the medium
 * categories.
 */
export const mediumAndLargeCategoryNames = new Map(
  categoryTree.flatMap((large) =>
    large.mediumCategories.map(
      (medium) =>
        [medium._id, `${medium.mediumCategoryNames.kr} ${large.largeCategoryNames.kr}`] as const,
    ),
  ),
);

export function createSearchIndex(products: Product[]) {
  // Sorted by sales once, so `find` returns bestsellers first without sorting again.
  const entries = products
    .map((product) => ({
      product,
      title: normalizeText(product.title),
      all: normalizeText(
        `${product.title} ${mediumAndLargeCategoryNames.get(product.mediumCategoryId)} ${findSeller(product.sellerId)?.displayName}`,
      ),
    }))
    .sort((a, b) => b.product.totalOrderQuantity - a.product.totalOrderQuantity);

  const knownWords = new Set(
    entries.flatMap(({ product }) => product.name.split(' ').filter((word) => word.length > 1)),
  );

  // Every word has to occur somewhere in the title, categories or seller name. Products with all
  // words in the title come before the others.
  function find(query: string) {
    // Splits before normalizing, because `normalizeText` removes the spaces between the words.
    const words = query.split(/\s+/).filter(Boolean).map(normalizeText);
    if (!words.length) return [];
    const matches = entries.filter(({ all }) => words.every((word) => all.includes(word)));
    const titleMatches = matches.filter(({ title }) => words.every((word) => title.includes(word)));
    return [...titleMatches, ...matches.filter((each) => !titleMatches.includes(each))].map(
      ({ product }) => product,
    );
  }

  /** Corrects the spelling of words that have no match. */
  function refine(query: string) {
    // Checks each word on its own. If every word has matches but no product has them all, the
    // query stays unchanged.
    const words = query.split(/\s+/).filter(Boolean);
    const refined = words.map((word) =>
      find(word).length ? word : (correctSpelling(word, knownWords) ?? word),
    );
    return refined.join(' ');
  }

  return { find, refine, names: new Set(entries.map(({ product }) => product.name)) };
}
