import { icons } from '@iconify-json/fluent-emoji-flat';
import { Content, type Feature, Refusal } from './Backend';

/** The flat illustrations that stand for photographs, by their name in the collection. */
export const illustrations = (): Feature => ({
  rest: {
    'GET /pictures/illustrations/:name.svg': ({ params }) => {
      const icon = Object.hasOwn(icons.icons, params.name!) && icons.icons[params.name!];
      if (!icon) throw new Refusal(404);
      return new Content(
        'image/svg+xml',
        `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${icons.width} ${icons.height}">${icon.body}</svg>`,
        { 'cache-control': 'max-age=31536000, immutable' },
      );
    },
  },
});
