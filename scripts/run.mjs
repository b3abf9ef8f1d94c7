/*
 * Starts the tools that the other scripts need, in the project folder and with its own binaries
 * first on the path. `run` collects output and reports an exit code, and `mustRun` builds on it to
 * turn a failure into one short sentence plus a log. `keepRunning` and `endWithNpm` tie the
 * lifetimes of processes together instead.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { stripVTControlCharacters } from 'node:util';

export const projectFolder = fileURLToPath(new URL('..', import.meta.url));

const environment = {
  ...process.env,
  PATH: join(projectFolder, 'node_modules/.bin') + delimiter + process.env.PATH,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
};

/** With `show`, prints the output instead of returning it. */
export function run(command, args, { show = false, env = {} } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd: projectFolder,
      env: { ...environment, ...env },
      stdio: show ? 'inherit' : ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    // With `show`, both streams are null, so `output` stays empty.
    for (const stream of [child.stdout, child.stderr])
      stream?.setEncoding('utf8').on('data', (text) => {
        output += text;
      });
    // A command that can't start is reported like one that failed; the promise never rejects.
    child.on('error', (error) => resolve({ code: 1, output: `${output}${error}` }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

/** Starts a long-running command. If the command ends, this process exits. */
export function keepRunning(command, args, env = {}) {
  const child = spawn(command, args, {
    cwd: projectFolder,
    env: { ...environment, ...env },
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  // Ties both lifetimes: this process takes the child with it, and the child's end ends this
  // process.
  process.once('exit', () => child.kill());
  child.once('exit', (code) => process.exit(code ?? 1));
}

/** Ends this process when npm ends. Otherwise, this process would keep running after npm was killed. */
export function endWithNpm() {
  const parent = process.ppid;
  // A changed parent means that npm has gone. `unref` keeps the timer from holding the process
  // open.
  if (process.env.npm_command)
    setInterval(() => process.ppid === parent || process.exit(), 500).unref();
}

function findReason(output) {
  const lines = stripVTControlCharacters(output)
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);
  // Prefers a named error such as `TypeError: `, then any mention of an error, then the last line.
  const line =
    lines.find((each) => /\wError: /.test(each)) ??
    lines.find((each) => /error\b/i.test(each)) ??
    lines.at(-1) ??
    'no reason given';
  // `mustRun` puts the reason inside a sentence, so 'Error: No space left.' becomes 'No space
  // left'.
  return line.replace(/^(\[ERROR\] |npm error |\w*Error: |✖︎ )+/i, '').replace(/[.:\s]+$/, '');
}

export async function mustRun(failure, command, args) {
  const { code, output } = await run(command, args);
  if (code === 0) return;
  const log = 'dist/failure.log';
  mkdirSync(join(projectFolder, 'dist'), { recursive: true });
  writeFileSync(join(projectFolder, log), output);
  throw new Error(`${failure}: ${findReason(output)} (${log} has the rest).`);
}

/** Prints errors without a stack trace. */
export async function exitOnError(action) {
  try {
    await action();
  } catch (failure) {
    console.error(failure.message);
    process.exit(1);
  }
}
