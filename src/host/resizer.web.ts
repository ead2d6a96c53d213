import { standIn } from './hostModule';
import type { Drawing } from './resizer';

/** Draws the picture anew into a JPEG file. */
export async function drawPicture(path: string, { width, height, quality = 90, part, turn = 0 }: Drawing) {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = path;
  await picture.decode();
  const { naturalWidth, naturalHeight } = picture;
  const { originX, originY, ...cut } = part ?? { originX: 0, originY: 0, width: naturalWidth, height: naturalHeight };

  const canvas = document.createElement('canvas');
  const sides = [Math.round(width), Math.round(height)] as const;
  [canvas.width, canvas.height] = turn % 180 ? [sides[1], sides[0]] : sides;
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  // JPEG knows no transparency: a cut-out bag would lie on black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.translate(canvas.width / 2, canvas.height / 2);
  context.rotate((turn * Math.PI) / 180);
  context.drawImage(picture, originX, originY, cut.width, cut.height, -sides[0] / 2, -sides[1] / 2, ...sides);

  // `toBlob` waits for a moment without any other work: seconds for each photo, while a spinner turns.
  const file = await (await fetch(canvas.toDataURL('image/jpeg', quality / 100))).blob();
  if (file.size === 0) throw new Error('The browser has no room for the picture.');
  return { path: URL.createObjectURL(file), width: canvas.width, height: canvas.height, size: file.size };
}

standIn('ImageResizer', { createResizedImage: drawPicture });
