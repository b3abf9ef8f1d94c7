import { isRecord } from './isRecord';

/** A member of a record, or one of a record in it, as "itemInfo.itemTitle". */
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

/**
 * A list of records from outside. Nothing when it is no list; without the entries that are no records, or that lack one
 * of the members that nobody can do without. One `null` among the coupons would else leave the shop without prices.
 */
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

/** The same for a list of texts. */
export const onlyTexts = (list: readonly string[] | null | undefined): string[] | undefined =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'string') : undefined;
