import { resolveServiceUrl } from './getServiceStartUrl';

test.each([
  ['lead to another website', '.elsewhere.example/x', ''],
  ['run a command in the name of the page', '/x#uploadContacts', '/x'],
])('a link cannot %s', (_label, path, expected) => {
  expect(resolveServiceUrl('https://games.example', path)).toBe(`https://games.example${expected}`);
});
