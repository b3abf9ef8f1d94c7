interface Category {
  smallCategoryId?: number | null;
  mediumCategoryId?: number | null;
}

/** Who buys such things does not want to be seen with them. */
export const isPrivacyProtection = (category: Category | null | undefined): boolean =>
  category?.smallCategoryId === 186 || category?.mediumCategoryId === 28;
