/** A value as a script in a page can read it, whatever it holds: no text in it ends the script. */
export const toScriptLiteral = (value: unknown) =>
  JSON.stringify(value ?? null).replaceAll('<', '\\u003c');
