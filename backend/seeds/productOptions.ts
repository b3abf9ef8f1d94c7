import type { Option, OptionGroup, Variant } from './Product';
import { pickRandom, seededRandom, shuffled } from './seededRandom';

const colours =
  '화이트 블랙 베이지 그레이 네이비 카키 핑크 민트 브라운 버건디 아이보리 스카이블루'.split(' ');

interface Choice {
  name: string;
  names: string[];
  /** How many of the names one product offers; all of them without this. */
  some?: number;
  /** What each further name adds to the price, as a share of it. */
  dearer?: number;
}

const colour: Choice = { name: '색상', names: colours, some: 3 };
const choice = (name: string, names: string, dearer?: number): Choice => ({
  name,
  names: names.split(' '),
  dearer,
});

/** How a product can be ordered: one or two things to choose, by the name that products.txt gives. */
export const optionTemplates: Record<string, Choice[]> = {
  단품: [choice('구성', '단품')],
  수량: [choice('수량', '1개 2개 3개', 0.92)],
  색상: [colour],
  '색상+사이즈': [colour, choice('사이즈', 'S M L XL')],
  '색상+아동사이즈': [colour, choice('사이즈', '90 100 110 120')],
  신발: [choice('사이즈', '230 240 250 260 270 280')],
  아동신발: [choice('사이즈', '130 140 150 160 170')],
  맛: [choice('맛', '오리지널 매콤한맛 치즈맛')],
  사료: [choice('맛', '닭고기 연어 소고기')],
  향: [choice('향', '플라워 코튼 시트러스')],
};

/** Whole won as shops write them: 12,900 or 6,400. */
export function roundPrice(won: number) {
  const step = won < 10000 ? 500 : 1000;
  return Math.max(900, Math.round(won / step) * step - 100);
}

/**
 * The options of a product and every combination of them, by the first option and then by the second: the
 * application finds a combination by its place. Option ids are numbers that no other product uses, because the
 * application keeps one record for each.
 */
export function createVariants(choices: Choice[], seed: string, index: number, price: number) {
  const roll = seededRandom(seed);
  const individualRate = 1.2 + roll() * 0.5;
  const optionGroups: OptionGroup[] = choices.map(({ name, names, some }, group) => ({
    name,
    options: (some ? shuffled(names, seed).slice(0, some) : names).map(
      (each, at): Option => ({ _id: String(index * 100 + group * 10 + at), name: each }),
    ),
  }));
  const dearer = choices[0]?.dearer ?? 0;

  const combinations = optionGroups.reduce<Option[][]>(
    (soFar, { options }) => soFar.flatMap((chosen) => options.map((each) => [...chosen, each])),
    [[]],
  );
  const variants = combinations.map((options, at): Variant => {
    const team = at && dearer ? roundPrice(price * (1 + dearer * at)) : price;
    const stock = at && roll() < 0.06 ? 0 : pickRandom([3, 12, 48, 120, 300, 999], roll);
    return {
      _id: options.map(({ _id }) => _id).join('_'),
      name: options.map(({ name }) => name).join(' / '),
      teamPurchasePrice: team,
      individualPurchasePrice: Math.max(team, roundPrice(team * individualRate)),
      stock,
      soldOut: stock === 0,
      // Nothing was selected where there was nothing to choose.
      selectedOptions:
        combinations.length > 1 ? options.map(({ _id, name }) => ({ id: _id, name })) : [],
    };
  });
  return { optionGroups, variants };
}
