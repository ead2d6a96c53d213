import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { settings } from './settings';
import { sendFile } from './storage';

/** Twelve seconds around a bag, with sound. */
export const sampleVideo = `${settings.baseUrl}videos/showcase.mp4`;

/** The same length upright, as a live room fills the screen. */
export const sampleStream = `${settings.baseUrl}videos/studio.mp4`;

const read = (name: string, type: string) => {
  const bytes = new Uint8Array(readFileSync(join(__dirname, 'videos', name))).buffer;
  return { type, bytes };
};

/** The sample stream and the sample video; asked for a snapshot, the video's first frame. */
export const videos = new Hono();

videos.get('/studio.mp4', (context) => sendFile(context, read('studio.mp4', 'video/mp4')));

videos.get('/showcase.mp4', (context) => {
  const isFrame = context.req.query('x-oss-process')?.startsWith('video/snapshot');
  return sendFile(context, isFrame ? read('showcase.jpg', 'image/jpeg') : read('showcase.mp4', 'video/mp4'));
});
