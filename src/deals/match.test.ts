/*
 * Checks what happens to a type without its own handler: the "_" handler takes it, or an error
 * names it.
 */
import { match, matchLazy } from './match';

type Section = { __typename: 'Text'; text: string } | { __typename: 'Line' };

test('calls the "_" handler for a type without its own handler', () => {
  const renderSection = matchLazy<Section, string>({ Text: ({ text }) => text, _: () => 'other' });
  expect(renderSection({ __typename: 'Text', text: '특가' })).toBe('특가');
  expect(renderSection({ __typename: 'Line' })).toBe('other');
});

test('throws for a type without a handler', () => {
  // The cast keeps `Text` a valid handler name.
  const line = { __typename: 'Line' } as Section;
  expect(() => match(line, { Text: () => '' })).toThrow('Line');
});
