import { createHash } from 'node:crypto';
import { Semaphore } from 'es-toolkit';
import type { Context } from 'hono';

/** Loaded by the first picture: most tests ask for none. */
const library = async () => (await import('sharp')).default;

export interface Form {
  /** A JPEG is white where a PNG is clear. */
  type: 'jpeg' | 'png';
  width?: number;
}

/** Node reads files with the same four threads, so one stays free. */
const threads = new Semaphore(3);

/** Signs that are drawn smaller than this are shown larger, and get more pixels. */
const smallSide = 300;

async function draw(drawing: string, { type, width }: Form) {
  const sharp = await library();
  const ownWidth = Number(/ width="(\d+)"/.exec(drawing)?.[1]);
  const picture = sharp(Buffer.from(drawing)).resize(width ?? (ownWidth < smallSide ? ownWidth * 3 : ownWidth));
  await threads.acquire();
  try {
    const encoded = type === 'png' ? picture.png() : picture.flatten({ background: '#fff' }).jpeg({ quality: 85 });
    return new Uint8Array(await encoded.toBuffer());
  } finally {
    threads.release();
  }
}

const drawn = new Map<string, ReturnType<typeof draw>>();
/** More than the sample world has; the oldest makes room. */
const mostKept = 3000;

/** The pixels of an SVG text. Each is drawn once, with the fonts of this computer. */
export function bitmap(drawing: string, form: Form) {
  const key = createHash('sha256').update(`${form.type} ${form.width} ${drawing}`).digest('base64');
  const bytes = drawn.get(key) ?? draw(drawing, form);
  drawn.set(key, bytes);
  if (drawn.size > mostKept) drawn.delete(drawn.keys().next().value as string);
  return bytes;
}

/** Answers with a bitmap of the kind that the address ends in: phones save, cut and measure nothing else. */
export async function sendBitmap(context: Context, drawing: string, width?: number) {
  const type = context.req.path.endsWith('.png') ? 'png' : 'jpeg';
  return context.body(await bitmap(drawing, { type, width }), 200, { 'content-type': `image/${type}` });
}

/** An uploaded photo as an upright, square JPEG; nothing when it can't be read. */
export async function squareOf(photo: ArrayBuffer, side: number) {
  const sharp = await library();
  try {
    return await sharp(Buffer.from(photo))
      .rotate()
      .resize(side, side)
      .flatten({ background: '#fff' })
      .jpeg()
      .toBuffer();
  } catch {
    return undefined;
  }
}
