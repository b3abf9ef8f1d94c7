/*
 * Builds a pool of 5 * 10 = 50 picture addresses and draws random ones from it.
 */
import { AppConfig } from '../../config/AppConfig';

const illustrations = [
  'gem-stone',
  'crown',
  'ring',
  'coin',
  'money-bag',
  'trophy',
  'key',
  'wrapped-gift',
  'potted-plant',
  'seedling',
];
const grounds = [1, 2, 3, 5, 7];

const pictureOf = (illustration: string, ground: number) =>
  `${AppConfig.pictureAssetUrl}emblems/${ground}/${illustration}.png`;

const TREASURE_SLIDE_DATA = grounds.flatMap((ground) =>
  illustrations.map((illustration) => pictureOf(illustration, ground)),
);

export const treasureEndPicture = pictureOf('glowing-star', 1);

export function pickTreasures(count: number): string[] {
  // Drawing removes entries, so it works on a copy. That rules out duplicates within one call, but
  // `count` must not exceed 50, or the rest would be `undefined`.
  const left = [...TREASURE_SLIDE_DATA];
  return Array.from(
    { length: count },
    () => left.splice(Math.floor(Math.random() * left.length), 1)[0]!,
  );
}
