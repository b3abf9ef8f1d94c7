/** Ignores spaces in the name. */
export function findNamedResource<Resource>(
  table: Record<string, Resource>,
  name: string | undefined,
) {
  const key = name?.replaceAll(' ', '');
  return key && Object.hasOwn(table, key) ? table[key] : undefined;
}
