/** Finds what a name written with or without blanks stands for, in a table of packaged resources. */
export function findNamedResource<Resource>(
  table: Record<string, Resource>,
  name: string | undefined,
) {
  const key = name?.replaceAll(' ', '');
  return key && Object.hasOwn(table, key) ? table[key] : undefined;
}
