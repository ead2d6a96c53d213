import type { FilePart, OpenFile } from '@/core/media/position';
import { standIn } from './hostModule';

async function content(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return response.blob();
}

/** In a browser a file is an object address, and the download folder is the album. */
standIn('RNFiles', {
  download: async (url: string) => URL.createObjectURL(await content(url)),
  // A download that has just begun still reads from the address.
  remove: (path: string) => setTimeout(() => URL.revokeObjectURL(path), 60000),
  size: async (path: string) => (await content(path)).size,
  async changed(url: string, change: (file: OpenFile) => Promise<FilePart[]>) {
    const file = await content(url);
    const read = async (at: number, length: number) => new Uint8Array(await file.slice(at, at + length).arrayBuffer());
    let rest = 0;
    const pieces: BlobPart[] = [];
    for (const { at, bytes } of await change({ size: file.size, read })) {
      pieces.push(file.slice(rest, at), bytes as BlobPart);
      rest = at + bytes.length;
    }
    return rest > 0 ? URL.createObjectURL(new Blob([...pieces, file.slice(rest)])) : undefined;
  },
  content,
  async saveToAlbum(path: string) {
    const link = document.createElement('a');
    link.href = path;
    link.download = `velquor-${Date.now()}`;
    link.click();
    return link.download;
  },
});
