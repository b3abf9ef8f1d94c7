import { icons } from '@iconify-json/fluent-emoji-flat';
import { Content, type Feature, Refusal } from './Backend';

/** A flat illustration that stands for a photograph, by its name in the collection. */
export function illustration(name: string) {
  const icon = Object.hasOwn(icons.icons, name) && icons.icons[name];
  return icon
    ? `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${icons.width} ${icons.height}">${icon.body}</svg>`
    : undefined;
}

export const illustrations = (): Feature => ({
  rest: {
    'GET /pictures/illustrations/:name.svg': ({ params }) => {
      const svg = illustration(params.name!);
      if (!svg) throw new Refusal(404);
      return new Content('image/svg+xml', svg, { 'cache-control': 'max-age=31536000, immutable' });
    },
  },
});
