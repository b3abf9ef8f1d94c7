interface FieldCodec {
  isRequired?: boolean;
  /** Set by the log service, so the app doesn't send this field. */
  isReadOnly?: boolean;
  decode?: (value: never) => unknown;
  encode?: (value: never) => unknown;
}

export const required: FieldCodec = { isRequired: true };
export const optional: FieldCodec = {};
export const readOnly: FieldCodec = { isRequired: true, isReadOnly: true };
export const isoDate: FieldCodec = {
  isRequired: true,
  decode: (text: string) => new Date(text),
  encode: (time: Date) => time.toISOString(),
};

type Json = Record<string, unknown>;

/** Converts records of the log service to and from JSON. Fields are sent in the order of `members`. */
export function createRecordCodec<Type extends object>(
  members: { [Name in keyof Type]-?: FieldCodec },
) {
  const entries = Object.entries<FieldCodec>(members);
  const convert = (record: Json, fields: [string, FieldCodec][], direction: 'decode' | 'encode') =>
    Object.fromEntries(
      fields.map(([name, { [direction]: convertValue }]) => {
        const value = record[name] ?? undefined;
        return [name, value === undefined || !convertValue ? value : convertValue(value as never)];
      }),
    );

  return {
    fromJson: (json: Json) => convert(json, entries, 'decode') as Type,
    toJson: (record: Type) =>
      convert(
        record as Json,
        entries.filter(([, { isReadOnly }]) => !isReadOnly),
        'encode',
      ),
    isComplete: (value: object): value is Type =>
      entries.every(([name, { isRequired }]) => !isRequired || (value as Json)[name] != null),
  };
}
