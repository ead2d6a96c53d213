/*
 * Tells whether a port is free by listening on it for a moment.
 */
import { createServer } from 'node:net';

export const isFree = (port: number) =>
  new Promise<boolean>((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });
