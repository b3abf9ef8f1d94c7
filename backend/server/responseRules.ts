export interface ResponseRule {
  method?: string;
  /** The path as in `RequestLog`, such as "/users/me" for "/backend/users/me". A "*" at the end is a wildcard. */
  path: string;
  operation?: string;
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  delayMs?: number;
  /** Holds the request until the rule is cleared. */
  hold?: boolean;
  /** Closes the connection without handling the request. */
  drop?: boolean;
  /** Closes the connection at once, but still handles the request. */
  lose?: boolean;
  times?: number;
}

export const matchesPath = (pattern: string, path: string) =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

/** Rejects invalid rules, which would make later requests fail. */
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

/** Rules that replace, delay or lose responses, or that close the connection before the request is handled. */
export function createResponseRules() {
  let rules: ResponseRule[] = [];
  return {
    add: (rule: ResponseRule) => rules.push({ ...rule }),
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
