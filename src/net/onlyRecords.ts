import { isRecord } from './isRecord';

/** A field such as "itemTitle", or a nested field such as "itemInfo.itemTitle". */
export type FieldPath<Entry> = {
  [Name in keyof Entry & string]:
    | Name
    | (NonNullable<Entry[Name]> extends infer Inner extends object
        ? `${Name}.${keyof Inner & string}`
        : never);
}[keyof Entry & string];

const valueAtPath = (entry: object, name: string) =>
  name
    .split('.')
    .reduce<unknown>((inner, key) => (isRecord(inner) ? inner[key] : undefined), entry);

/** Removes entries that aren't objects or lack a required field. A single `null` in a response could crash a screen. */
export const onlyRecords = <Entry extends object>(
  list: readonly Entry[] | null | undefined,
  ...requiredFields: FieldPath<Entry>[]
): Entry[] | undefined =>
  Array.isArray(list)
    ? list.filter(
        (entry: Entry) =>
          isRecord(entry) && requiredFields.every((name) => valueAtPath(entry, name) != null),
      )
    : undefined;

/** Like `onlyRecords`, for a list of strings. */
export const onlyTexts = (list: readonly string[] | null | undefined): string[] | undefined =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'string') : undefined;
