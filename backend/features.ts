import { accounts } from './accounts';
import type { Clock } from './Backend';
import { catalogue } from './catalogue';
import { categories } from './categories';
import { health } from './health';
import { illustrations } from './illustrations';
import { pictureStorage } from './pictures';

/** Everything the local backend knows, at its start. A reset makes it anew. */
export function createFeatures(clock: Clock) {
  const people = accounts(clock);
  return {
    userOf: people.userOf,
    all: [people, catalogue(clock), categories(), illustrations(), pictureStorage(), health()],
  };
}
