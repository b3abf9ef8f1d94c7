export interface ResponseRule {
  method?: string;
  /** The request's path without the prefix of its base address; a final "*" takes all below it. */
  path: string;
  /** The name of a GraphQL query or mutation: all of them have the same path. */
  operation?: string;
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  delayMs?: number;
  /** Nothing happens to the request until the rules are cleared. */
  hold?: boolean;
  /** The connection ends before anything is done. */
  drop?: boolean;
  /** The connection ends as soon as the request has arrived, and the work is done all the same, after the delay. */
  lose?: boolean;
  times?: number;
}

export const matchesPath = (pattern: string, path: string) =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

/** What a rule may be. One that cannot be answered with would turn every later request into a failure. */
export const ruleSchema = {
  type: 'object',
  required: ['path'],
  additionalProperties: false,
  properties: {
    method: { type: 'string' },
    path: { type: 'string' },
    operation: { type: 'string' },
    status: { type: 'integer', minimum: 200, maximum: 599 },
    body: {},
    headers: {
      type: 'object',
      propertyNames: { pattern: '^[\\w-]+$' },
      additionalProperties: { type: 'string', pattern: '^[ -~]*$' },
    },
    delayMs: { type: 'integer', minimum: 0, maximum: 600_000 },
    hold: { type: 'boolean' },
    drop: { type: 'boolean' },
    lose: { type: 'boolean' },
    times: { type: 'integer', minimum: 1 },
  },
};

/** What the next matching requests get instead of the usual answer. */
export function createResponseRules() {
  let rules: ResponseRule[] = [];
  return {
    add: (rule: ResponseRule) => rules.push({ ...rule }),
    /** All rules, or those for one GraphQL query or mutation. */
    clear: (operation?: string) => {
      rules = rules.filter((rule) => operation && rule.operation !== operation);
    },
    has: (rule: ResponseRule) => rules.includes(rule),
    takeMatching: (method: string, path: string, document = '') => {
      const [, operation] = /(?:query|mutation) (\w+)/.exec(document) ?? [];
      const rule = rules.find(
        (each) =>
          each.times !== 0 &&
          (!each.method || each.method === method) &&
          matchesPath(each.path, path) &&
          (!each.operation || each.operation === operation),
      );
      if (rule?.times) rule.times--;
      return rule;
    },
  };
}
