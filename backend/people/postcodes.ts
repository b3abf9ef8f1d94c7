/*
 * Serves the postcode search script, read once when this module loads, so edits need a restart.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Feature, RawResponse } from '../server/Feature';

const script = readFileSync(join(__dirname, 'postcodeScript.js'));

export const postcodeSearchFeature = (): Feature => ({
  rest: {
    'GET /postcodes/script.js': () => new RawResponse('text/javascript; charset=utf-8', script),
  },
});
