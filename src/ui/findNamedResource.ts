/** Finds a bundled resource by its name. Spaces in the name are ignored. */
export function findNamedResource<Resource>(
  table: Record<string, Resource>,
  name: string | undefined,
) {
  const key = name?.replaceAll(' ', '');
  return key && Object.hasOwn(table, key) ? table[key] : undefined;
}
