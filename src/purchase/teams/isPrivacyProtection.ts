interface Category {
  smallCategoryId?: number | null;
  mediumCategoryId?: number | null;
}

/** Returns whether buyers of products in this category may want to stay anonymous. */
export const isPrivacyProtection = (category: Category | null | undefined): boolean =>
  category?.smallCategoryId === 186 || category?.mediumCategoryId === 28;
