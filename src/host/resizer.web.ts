import { standIn } from './hostModule';
import type { Drawing } from './resizer';

/** An iPhone's browser draws nothing on a canvas of more than 4096 by 4096. */
const mostPoints = 16_000_000;

/** Draws the picture anew into a JPEG file. */
export async function drawPicture(path: string, { width, height, quality = 90, part, turn = 0 }: Drawing) {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = path;
  await picture.decode();
  const { naturalWidth, naturalHeight } = picture;
  const { originX, originY, ...cut } = part ?? { originX: 0, originY: 0, width: naturalWidth, height: naturalHeight };

  const scale = Math.min(1, Math.sqrt(mostPoints / (width * height)));
  const sides = [Math.round(width * scale), Math.round(height * scale)] as const;
  const canvas = document.createElement('canvas');
  const drawn = turn % 180 ? { width: sides[1], height: sides[0] } : { width: sides[0], height: sides[1] };
  const context = Object.assign(canvas, drawn).getContext('2d') as CanvasRenderingContext2D;
  // JPEG knows no transparency: a cut-out bag would lie on black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, drawn.width, drawn.height);
  context.imageSmoothingQuality = 'high';
  context.translate(drawn.width / 2, drawn.height / 2);
  context.rotate((turn * Math.PI) / 180);
  context.drawImage(picture, originX, originY, cut.width, cut.height, -sides[0] / 2, -sides[1] / 2, ...sides);

  // `toBlob` waits for a moment without any other work: seconds for each photo, while a spinner turns.
  const file = await (await fetch(canvas.toDataURL('image/jpeg', quality / 100))).blob();
  // An iPhone has little room for all canvases together, and keeps those that are no longer used for a while.
  canvas.width = 0;
  if (file.size === 0) throw new Error('The browser has no room for the picture.');
  return { path: URL.createObjectURL(file), ...drawn, size: file.size };
}

standIn('ImageResizer', { createResizedImage: drawPicture });
