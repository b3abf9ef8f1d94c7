import { projectFolder } from './run.mjs';

const folderPattern = projectFolder.replace(/[^\w/]/g, '\\$&');

/**
 * Jest and Playwright search the whole path of a test for a word such as `team`. In a checkout called `team-copy`, this
 * word would select all tests. Limits such words to the part of the path inside the project.
 */
export const matchInProject = (args) =>
  args.map((arg, index) => {
    const isInFolder = projectFolder.toLowerCase().includes(arg.toLowerCase());
    // An argument after an option may be the option's value, such as a title.
    const mayBeValue = /^-[^=]*$/.test(args[index - 1]);
    return isInFolder && !mayBeValue ? `${folderPattern}.*${arg}` : arg;
  });
