export interface Rule {
  method?: string;
  /** The request's path without the prefix of its base address; a final "*" takes all below it. */
  path: string;
  /** The name of a GraphQL query or mutation: all of them have the same path. */
  operation?: string;
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  delayMs?: number;
  drop?: boolean;
  times?: number;
}

export const matchesPath = (pattern: string, path: string) =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

/** What the next matching requests get instead of the usual answer. */
export function createRules() {
  let rules: Rule[] = [];
  return {
    add: (rule: Rule) => rules.push({ ...rule }),
    clear: () => {
      rules = [];
    },
    take: (method: string, path: string, document = '') => {
      const rule = rules.find(
        (each) =>
          each.times !== 0 &&
          (!each.method || each.method === method) &&
          matchesPath(each.path, path) &&
          (!each.operation || new RegExp(`(query|mutation) ${each.operation}\\b`).test(document)),
      );
      if (rule?.times) rule.times--;
      return rule;
    },
  };
}
