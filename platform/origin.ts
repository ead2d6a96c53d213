import type { Context } from 'hono';
import { settings } from './settings';

// The records hold the platform's addresses as this computer writes them; a phone reaches it by another name.

const baseOf = (context: Context) => `${new URL(context.req.url).origin}/`;

const rewritten = <T>(value: T, from: string, to: string): T =>
  from === to ? value : JSON.parse(JSON.stringify(value).replaceAll(from, () => to));

/** What goes out, with the addresses that the asker can reach. */
export const forAsker = <T>(context: Context, value: T) => rewritten(value, settings.baseUrl, baseOf(context));

/** What comes in, with the addresses that the records know. */
export const fromAsker = <T>(context: Context, value: T) => rewritten(value, baseOf(context), settings.baseUrl);
