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
  content,
  async saveToAlbum(path: string) {
    const link = document.createElement('a');
    link.href = path;
    link.download = `velquor-${Date.now()}`;
    link.click();
    return link.download;
  },
});
