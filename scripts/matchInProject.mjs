import { projectFolder } from './run.mjs';

const folderPattern = projectFolder.replace(/[^\w/]/g, '\\$&');

/**
 * Jest and Playwright search the whole path of a test for a word such as `team`. Makes them ignore the folders above the
 * project. Otherwise, `team` would select all tests in a checkout called `team-copy`.
 */
export function matchInProject(args) {
  // With these options, Jest expects files and not patterns.
  if (args.some((arg) => /^--(findRelatedTests|runTestsByPath)$/.test(arg))) return args;
  return args.map((arg, index) => {
    // Keeps an argument after an option, because it may be the option's value.
    if (arg.startsWith('-') || /^-[^=]*$/.test(args[index - 1])) return arg;
    return `${folderPattern}.*${arg.replace(projectFolder, '').replace(/^\.\//, '')}`;
  });
}
