import { match, matchLazy } from './match';

type Section = { __typename: 'Text'; text: string } | { __typename: 'Line' };

test('the type chooses the handler, and "_" stands in for the missing ones', () => {
  const renderSection = matchLazy<Section, string>({ Text: ({ text }) => text, _: () => 'other' });
  expect(renderSection({ __typename: 'Text', text: '특가' })).toBe('특가');
  expect(renderSection({ __typename: 'Line' })).toBe('other');
});

test('a type that no handler covers is an error', () => {
  const line = { __typename: 'Line' } as Section;
  expect(() => match(line, { Text: () => '' })).toThrow('Line');
});
