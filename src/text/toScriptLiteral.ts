/** Encodes a value for a script in an HTML page, so that no text in the value can close the script element. */
export const toScriptLiteral = (value: unknown) =>
  JSON.stringify(value ?? null).replaceAll('<', '\\u003c');
