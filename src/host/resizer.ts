import './files';
import { hostModule, standIn } from './hostModule';

export interface Drawing {
  width: number;
  height: number;
  /** 0 to 100. Above 90, a photo only grows too heavy for some forms. */
  quality?: number;
  /** The part of the old picture that the new one shows. */
  part?: { originX: number; originY: number; width: number; height: number };
  /** Degrees clockwise, after the sizing. */
  turn?: number;
}

/** Draws the picture anew into a JPEG file. */
export async function drawPicture(path: string, { width, height, quality = 90, part, turn }: Drawing) {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const context = ImageManipulator.manipulate(path);
  if (part) context.crop(part);
  context.resize({ width: Math.round(width), height: Math.round(height) });
  if (turn) context.rotate(turn);
  const image = await context.renderAsync();
  const file = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality / 100 });
  image.release();
  context.release();
  const size: number = await hostModule('RNFiles').size?.(file.uri);
  return { path: file.uri, width: file.width, height: file.height, size };
}

standIn('ImageResizer', { createResizedImage: drawPicture });
