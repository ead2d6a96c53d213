import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type HttpBindings, serve } from '@hono/node-server';
import { lostHeader, platform } from './index';

/** Serves the platform over HTTP; port 0 takes a free one. */
export async function servePlatform(port: number) {
  const server = serve({
    port,
    async fetch(request, env) {
      const response = await platform.fetch(request, env);
      if (response.headers.has(lostHeader)) (env as HttpBindings).incoming.socket.destroy();
      return response;
    },
  }) as Server;
  await new Promise((resolve, reject) => server.once('listening', resolve).once('error', reject));
  return {
    port: (server.address() as AddressInfo).port,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}
