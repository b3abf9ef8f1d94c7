/** Returns the query variables that tell the backend which screen shows the products. */
export function feedVariables(categoryName = '') {
  const isFrom = `Home_${categoryName}`;
  return { isFrom, enteringComponent: isFrom, initialComponent: '' };
}
