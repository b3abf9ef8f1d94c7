/** How a brand week looks. All scalars are texts. */
export interface BrandWeekMetaInfo {
  posterUrl?: string;
  brandColor?: { primary?: string; secondary?: string };
  anchor?: string;
  dealTypes?: string[];
}

// The gateway prints maps and lists like this: map[anchor:section:2 brandColor:map[primary:#536B22] dealTypes:[a b]]

/** Behind a space it begins the next pair of a map; anything else belongs to the value. */
const nextKey = /[^: [\]]+:/y;

function isKeyAt(text: string, at: number) {
  nextKey.lastIndex = at;
  return nextKey.test(text);
}

function readMap(text: string): unknown {
  const pairs: [string, unknown][] = [];
  let key = '';
  let value = '';
  let depth = 0;
  const endPair = () => {
    if (key) pairs.push([key, readValue(value.trim())]);
    key = value = '';
  };
  const body = text.slice('map['.length, -1);
  for (let at = 0; at < body.length; at++) {
    const sign = body[at]!;
    if (sign === ':' && !depth && !key) {
      key = value.trim();
      value = '';
    } else if (sign === ' ' && !depth && key && isKeyAt(body, at + 1)) endPair();
    else {
      if (sign === '[') depth++;
      if (sign === ']') depth--;
      value += sign;
    }
  }
  endPair();
  return Object.fromEntries(pairs);
}

function readMaps(text: string): unknown[] {
  const maps: unknown[] = [];
  let element = '';
  let depth = 0;
  const endElement = () => {
    if (element.startsWith('map[')) maps.push(readMap(element));
    element = '';
  };
  for (const sign of text) {
    if (sign === ' ' && !depth) endElement();
    else element += sign;
    if (sign === '[') depth++;
    if (sign === ']' && --depth === 0) endElement();
  }
  endElement();
  return maps;
}

function readValue(text: string): unknown {
  if (text.startsWith('map[')) return readMap(text);
  if (!text.startsWith('[') || !text.endsWith(']')) return text;
  const inside = text.slice(1, -1);
  return inside.includes('map[') ? readMaps(inside) : inside.split(' ').filter(Boolean);
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** What cannot be read leaves the look to the page. */
export function parseBrandWeekMetaInfo(value: unknown): BrandWeekMetaInfo {
  const read =
    typeof value !== 'string' ? value : value.startsWith('map[') ? readMap(value) : readJson(value);
  const { posterUrl, brandColor, anchor, dealTypes } = (read ?? {}) as BrandWeekMetaInfo;
  return { posterUrl, brandColor, anchor, dealTypes };
}
