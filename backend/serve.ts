import { createBackend } from './createBackend';

createBackend({ port: Number(process.env.PORT ?? 8080) }).then(
  ({ origin }) => console.log(origin),
  (failure: NodeJS.ErrnoException) => {
    console.error(
      failure.code === 'EADDRINUSE'
        ? `Port ${process.env.PORT ?? 8080} is in use. Choose another: PORT=8100 npm start`
        : failure,
    );
    process.exit(1);
  },
);
