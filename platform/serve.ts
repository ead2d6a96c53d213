/*
 * Puts a fetch-style handler behind a Node HTTP server, and the platform behind such a server.
 */
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type HttpBindings, serve } from '@hono/node-server';
import { lostHeader, platform } from './index';

type Answering = (request: Request, env: HttpBindings) => Response | Promise<Response>;

/** Answers over HTTP; port 0 takes a free one. */
export async function listen(port: number, fetch: Answering) {
  const server = serve({ port, fetch: (request, env) => fetch(request, env as HttpBindings) }) as Server;
  // Settles on whichever comes first, so a port that is taken rejects the call instead of leaving
  // it waiting.
  await new Promise((resolve, reject) => server.once('listening', resolve).once('error', reject));
  return {
    port: (server.address() as AddressInfo).port,
    close() {
      // Closing alone would wait for connections that are still open, so these are ended too.
      server.close();
      server.closeAllConnections();
    },
  };
}

export const servePlatform = (port: number) =>
  listen(port, async (request, env) => {
    const response = await platform.fetch(request, env);
    // The socket goes before the answer is written, so the client sees a broken connection and not
    // an empty 200.
    if (response.headers.has(lostHeader)) env.incoming.socket.destroy();
    return response;
  });
