/** A part of a file. */
export interface FilePart {
  at: number;
  bytes: Uint8Array;
}

export interface OpenFile {
  size: number;
  read: (at: number, length: number) => Promise<Uint8Array>;
}

const textOf = (bytes: Uint8Array) => String.fromCharCode(...bytes);

const positionTag = 0x8825;
/** In bytes, by the type of a value. */
const valueSizes = [0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8];

/** Empties the directory of the position; true when it held anything. All other EXIF data stays. */
function emptyPosition(exif: Uint8Array) {
  const view = new DataView(exif.buffer, exif.byteOffset, exif.byteLength);
  const isLittle = exif[0] === 0x49;
  const short = (at: number) => view.getUint16(at, isLittle);
  const long = (at: number) => view.getUint32(at, isLittle);
  const entriesOf = (directory: number) =>
    Array.from({ length: short(directory) }, (_, index) => directory + 2 + index * 12);

  const pointer = entriesOf(8).find((entry) => short(entry) === positionTag && long(entry + 4) === 1);
  if (pointer === undefined) return false;
  const directory = long(pointer + 8);
  const entries = entriesOf(directory);
  for (const entry of entries) {
    const size = (valueSizes[short(entry + 2)] ?? 0) * long(entry + 4);
    if (size > 4) exif.fill(0, long(entry + 8), long(entry + 8) + size);
  }
  exif.fill(0, directory, directory + 2 + entries.length * 12);
  return entries.length > 0;
}

/** How many bytes from its name on are searched for a position that is written as text. */
const reach = 4096;

const blankText = (position: RegExp) => (bytes: Uint8Array) => {
  const found = [...textOf(bytes.subarray(0, reach)).matchAll(position)];
  for (const { 0: text, index } of found) bytes.fill(0x20, index, index + text.length);
  return found.length > 0;
};
const blankLatitude = blankText(/\d+,\d+[.,]\d+[NSEW]/g);
const blankPlace = blankText(/[+-]\d+\.\d+[+-]\d+\.\d+[^/\0]*/g);

/** What a position begins with, and what takes it out of the bytes from there on: true when there was one. */
type Trace = [mark: string, blank: (bytes: Uint8Array) => boolean];

/** Traces of a position in photos, whatever kind of file they are. A moving photo has a short video behind it. */
const inPhotos: Trace[] = [
  ['II*\0\b\0\0\0', emptyPosition],
  ['MM\0*\0\0\0\b', emptyPosition],
  ['exif:GPSL', blankLatitude],
  ['\xa9xyz\0\x12\x15\xc7', blankPlace],
];
const inVideos: Trace[] = [...inPhotos, ['\xa9xyz', blankPlace], ['location.ISO6709', blankPlace]];

function standsAt(at: number, mark: string, bytes: Uint8Array) {
  for (let index = 0; index < mark.length; index += 1) {
    if (bytes[at + index] !== mark.charCodeAt(index)) return false;
  }
  return true;
}

/** Blanks every position in these bytes; true when there was one. */
function blankPositions(bytes: Uint8Array, traces: Trace[]) {
  // A photo has millions of bytes: as no mark is shorter than this, most of them needn't be looked at.
  const span = Math.min(...traces.map(([mark]) => mark.length));
  const steps = new Uint8Array(256).fill(span);
  for (const [mark] of traces) {
    for (let index = 0; index < span; index += 1) {
      const code = mark.charCodeAt(index);
      steps[code] = Math.min(steps[code] as number, span - 1 - index);
    }
  }
  let isChanged = false;
  for (let end = span - 1; end < bytes.length; end += steps[bytes[end] as number] || 1) {
    if (steps[bytes[end] as number] !== 0) continue;
    const at = end - span + 1;
    for (const [mark, blank] of traces) {
      if (!standsAt(at, mark, bytes)) continue;
      try {
        isChanged = blank(bytes.subarray(at)) || isChanged;
      } catch {
        // These bytes only looked like EXIF data: what they point to lies outside of the file.
      }
    }
  }
  return isChanged;
}

/** Each part of a PNG ends with a sum over it, and many programs refuse the whole picture when one is wrong. */
function renewSums(png: Uint8Array) {
  const view = new DataView(png.buffer, png.byteOffset, png.byteLength);
  for (let at = 8; at + 12 <= png.length; ) {
    const end = at + 8 + view.getUint32(at);
    // The picture itself is long, and as it was.
    if (end + 4 <= png.length && !standsAt(at + 4, 'IDAT', png))
      view.setUint32(end, sumOver(png.subarray(at + 4, end)));
    at = end + 4;
  }
}

function sumOver(bytes: Uint8Array) {
  let sum = -1;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit += 1) sum = (sum >>> 1) ^ (sum & 1 && 0xedb88320);
  }
  return ~sum;
}

const descriptions = ['moov', 'meta', 'udta', 'uuid'];

/** What a video tells about itself. Its pictures and sound may be too long to be held at once. */
async function descriptionsIn({ size, read }: OpenFile) {
  const parts: FilePart[] = [];
  for (let at = 0; at + 8 <= size; ) {
    const head = await read(at, 16);
    const view = new DataView(head.buffer, head.byteOffset, head.byteLength);
    const short = view.getUint32(0);
    const length = short === 1 ? Number(view.getBigUint64(8)) : short || size - at;
    if (length < 8) break;
    if (descriptions.includes(textOf(head.subarray(4, 8)))) parts.push({ at, bytes: await read(at, length) });
    at += length;
  }
  return parts;
}

/** The parts of a photo or video that told where it was taken, now without that. */
export async function partsWithoutPosition(file: OpenFile, isVideo: boolean): Promise<FilePart[]> {
  const parts = isVideo ? await descriptionsIn(file) : [{ at: 0, bytes: await file.read(0, file.size) }];
  const changed = parts.filter(({ bytes }) => blankPositions(bytes, isVideo ? inVideos : inPhotos));
  for (const { bytes } of changed) if (standsAt(0, '\x89PNG', bytes)) renewSums(bytes);
  return changed;
}
