/**
 * Reads settings that arrive as a record, as JSON or as text in a bracketed map format, and keeps
 * four known fields. For the map format, `readMap` splits the outermost level into pairs and
 * passes each value to `readValue`, which goes back to `readMap` or `readMaps` for nested
 * brackets.
 */
export interface BrandWeekMetaInfo {
  posterUrl?: string;
  brandColor?: { primary?: string; secondary?: string };
  anchor?: string;
  dealTypes?: string[];
}

// Example of the format: `map[anchor:section:2 brandColor:map[primary:#536B22] dealTypes:[a b]]`

/** Matches a key with its colon. A value ends where the next key begins. */
const nextKey = /[^: [\]]+:/y;

/**
 * The sticky pattern matches only at `lastIndex`, which a successful test moves forward, so it
 * must be set before each test.
 */
function isKeyAt(text: string, position: number) {
  nextKey.lastIndex = position;
  return nextKey.test(text);
}

/**
 * A space ends a pair only outside nested brackets and directly before a key. In `map[anchor:hello
 * world posterUrl:2]`, no colon follows `world`, so the value stays `hello world`, and the pair
 * ends before `posterUrl:`.
 */
function readMap(text: string): unknown {
  const entries: [string, unknown][] = [];
  let key = '';
  let value = '';
  let depth = 0;
  const endPair = () => {
    if (key) entries.push([key, readValue(value.trim())]);
    key = value = '';
  };
  const body = text.slice('map['.length, -1);
  for (let position = 0; position < body.length; position++) {
    const character = body[position]!;
    if (character === ':' && !depth && !key) {
      key = value.trim();
      value = '';
    } else if (character === ' ' && !depth && key && isKeyAt(body, position + 1)) endPair();
    else {
      if (character === '[') depth++;
      if (character === ']') depth--;
      value += character;
    }
  }
  endPair();
  return Object.fromEntries(entries);
}

/**
 * Splits a list at spaces outside brackets and keeps only maps: `map[k:1] stray` gives one object.
 */
function readMaps(text: string): unknown[] {
  const maps: unknown[] = [];
  let element = '';
  let depth = 0;
  const endElement = () => {
    if (element.startsWith('map[')) maps.push(readMap(element));
    element = '';
  };
  for (const character of text) {
    if (character === ' ' && !depth) endElement();
    else element += character;
    if (character === '[') depth++;
    // A map ends as soon as its brackets balance, even if no space follows. The extra call at a
    // following space finds an empty element and adds nothing.
    if (character === ']' && --depth === 0) endElement();
  }
  endElement();
  return maps;
}

function readValue(text: string): unknown {
  if (text.startsWith('map[')) return readMap(text);
  if (!text.startsWith('[') || !text.endsWith(']')) return text;
  const content = text.slice(1, -1);
  return content.includes('map[') ? readMaps(content) : content.split(' ').filter(Boolean);
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export function parseBrandWeekMetaInfo(value: unknown): BrandWeekMetaInfo {
  const parsed =
    typeof value !== 'string' ? value : value.startsWith('map[') ? readMap(value) : readJson(value);
  // The cast checks nothing at runtime, so a field has whatever type was read. Null and undefined
  // are replaced first, because destructuring them would throw.
  const { posterUrl, brandColor, anchor, dealTypes } = (parsed ?? {}) as BrandWeekMetaInfo;
  return { posterUrl, brandColor, anchor, dealTypes };
}
