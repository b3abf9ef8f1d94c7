interface Category {
  smallCategoryId?: number | null;
  mediumCategoryId?: number | null;
}

/** Returns whether the category contains products whose buyers don't want to be recognized. */
export const isPrivacyProtection = (category: Category | null | undefined): boolean =>
  category?.smallCategoryId === 186 || category?.mediumCategoryId === 28;
