/** Encodes a value for a script in an HTML page. No text in it can close the script element. */
export const toScriptLiteral = (value: unknown) =>
  JSON.stringify(value ?? null).replaceAll('<', '\\u003c');
