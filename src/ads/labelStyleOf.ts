const weights = ['normal', 'bold', '100', '200', '300', '400', '500', '600', '700', '800', '900'];
export type FontWeight = 'normal' | 'bold' | '700';

export const getValidFontWeight = (value: unknown): FontWeight | undefined =>
  weights.find((weight) => weight === value) as FontWeight | undefined;

export const labelStyleOf = (
  [color, size, weight]: unknown[],
  defaults: { color: string; fontSize: number },
) => ({
  color: typeof color === 'string' && color ? color : defaults.color,
  fontSize: Number(size) > 0 ? Number(size) : defaults.fontSize,
  fontWeight: getValidFontWeight(weight) ?? '700',
});
