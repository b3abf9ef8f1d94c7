import { projectFolder } from './run.mjs';

const folderPattern = projectFolder.replace(/[^\w/]/g, '\\$&');

/**
 * Changes the arguments for Jest or Playwright so that a word such as `team` selects tests only by their path inside the
 * project. Both programs search the whole path, so in a checkout called `team-copy` this word would select all tests.
 */
export const matchInProject = (args) =>
  args.map((arg, index) => {
    const isInFolder = projectFolder.toLowerCase().includes(arg.toLowerCase());
    // An argument after an option may be the option's value, such as a title.
    const mayBeValue = /^-[^=]*$/.test(args[index - 1]);
    return isInFolder && !arg.startsWith('-') && !mayBeValue ? `${folderPattern}.*${arg}` : arg;
  });
