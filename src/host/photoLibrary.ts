import { standIn } from './hostModule';

/** An iPhone's photo library. `uri` is a photo's id without "ph://"; the answer is the Base64 text of a JPEG. */
standIn('PhotoKit', {
  async requestImage({ uri, quality }: { uri: string; quality: number }) {
    const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
    const context = ImageManipulator.manipulate(`ph://${uri}`);
    const image = await context.renderAsync();
    const { base64 } = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality, base64: true });
    image.release();
    context.release();
    return base64;
  },
});
