/** What the catalog is told of the screen that shows its products. */
export function feedVariables(categoryName = '') {
  const isFrom = `Home_${categoryName}`;
  return { isFrom, enteringComponent: isFrom, initialComponent: '' };
}
