import { resolveServicePath } from './createInitPayload';

test.each([
  ['lead a service to a page of somebody else', '.elsewhere.example/x', ''],
  ['command in place of the page', '/x#uploadContacts', '/x'],
])('a link cannot %s', (_label, path, expected) => {
  expect(resolveServicePath('https://games.example', path)).toBe(
    `https://games.example${expected}`,
  );
});
