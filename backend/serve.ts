/*
 * Starts the backend on `PORT` and exits with status 1 if that fails.
 */
import { createBackend } from './createBackend';

createBackend({ port: Number(process.env.PORT) }).catch((failure) => {
  console.error(failure.message);
  process.exit(1);
});
