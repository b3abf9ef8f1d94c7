/*
 * Compares the names of settings in this folder with those in `.env.example`, in both directions,
 * by searching the text of the files.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const textOf = (...path: string[]) => readFileSync(join(__dirname, ...path), 'utf8');

test('.env.example lists every setting of src/config', () => {
  // Names in comments count too. A subfolder here would make `readFileSync` throw.
  const read = readdirSync(__dirname)
    .filter((name) => !name.includes('.test.'))
    .flatMap((name) => textOf(name).match(/EXPO_PUBLIC_\w+/g) ?? []);
  const listed = textOf('../../.env.example').match(/EXPO_PUBLIC_\w+/g)!;
  expect(read.filter((name) => !listed.includes(name))).toEqual([]);
  // A setting that is listed but never read is probably misspelled.
  const alsoRead = textOf('../../app.config.js') + textOf('../ads/adUnits.ts');
  expect(listed.filter((name) => !read.includes(name) && !alsoRead.includes(name))).toEqual([]);
});
