import type { Option, OptionGroup, Variant } from './Product';
import { pickRandom, seededRandom, shuffled } from './seededRandom';

const colors =
  '화이트 블랙 베이지 그레이 네이비 카키 핑크 민트 브라운 버건디 아이보리 스카이블루'.split(' ');

interface OptionTemplate {
  name: string;
  names: string[];
  /** A product gets at most this many of the `names`. By default, it gets all of them. */
  maxOptions?: number;
  /** Price step from one option to the next, as a fraction of the first price. */
  priceIncrease?: number;
}

const color: OptionTemplate = { name: '색상', names: colors, maxOptions: 3 };
const createTemplate = (name: string, names: string, priceIncrease?: number): OptionTemplate => ({
  name,
  names: names.split(' '),
  priceIncrease,
});

/** Options that products can have, by the names that products.txt uses. */
export const optionTemplates: Record<string, OptionTemplate[]> = {
  단품: [createTemplate('구성', '단품')],
  수량: [createTemplate('수량', '1개 2개 3개', 0.92)],
  색상: [color],
  '색상+사이즈': [color, createTemplate('사이즈', 'S M L XL')],
  '색상+아동사이즈': [color, createTemplate('사이즈', '90 100 110 120')],
  신발: [createTemplate('사이즈', '230 240 250 260 270 280')],
  아동신발: [createTemplate('사이즈', '130 140 150 160 170')],
  맛: [createTemplate('맛', '오리지널 매콤한맛 치즈맛')],
  사료: [createTemplate('맛', '닭고기 연어 소고기')],
  향: [createTemplate('향', '플라워 코튼 시트러스')],
};

/** Rounds to typical prices, such as 12,900 or 6,400 won. */
export function roundPrice(amount: number) {
  const step = amount < 10000 ? 500 : 1000;
  return Math.max(900, Math.round(amount / step) * step - 100);
}

/**
 * Creates the options and variants of a product. Option ids are unique across products, because Relay stores
 * `selectedOptions` by id.
 */
export function createVariants(
  choices: OptionTemplate[],
  seed: string,
  productIndex: number,
  price: number,
) {
  const random = seededRandom(seed);
  const individualRate = 1.2 + random() * 0.5;
  const optionGroups: OptionGroup[] = choices.map(({ name, names, maxOptions }, group) => ({
    name,
    options: (maxOptions ? shuffled(names, seed).slice(0, maxOptions) : names).map(
      (each, index): Option => ({
        _id: String(productIndex * 100 + group * 10 + index),
        name: each,
      }),
    ),
  }));
  const priceIncrease = choices[0]?.priceIncrease ?? 0;

  const combinations = optionGroups.reduce<Option[][]>(
    (previous, { options }) =>
      previous.flatMap((selectedOptions) => options.map((each) => [...selectedOptions, each])),
    [[]],
  );
  const variants = combinations.map((options, index): Variant => {
    const teamPrice =
      index && priceIncrease ? roundPrice(price * (1 + priceIncrease * index)) : price;
    const stock = index && random() < 0.06 ? 0 : pickRandom([3, 12, 48, 120, 300, 999], random);
    return {
      _id: options.map(({ _id }) => _id).join('_'),
      name: options.map(({ name }) => name).join(' / '),
      teamPurchasePrice: teamPrice,
      individualPurchasePrice: Math.max(teamPrice, roundPrice(teamPrice * individualRate)),
      stock,
      soldOut: stock === 0,
      // Empty if there is no choice.
      selectedOptions:
        combinations.length > 1 ? options.map(({ _id, name }) => ({ id: _id, name })) : [],
    };
  });
  return { optionGroups, variants };
}
