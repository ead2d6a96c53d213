import { pretend } from './hostModule';

const [margin, share] = [0.1, 0.8];
const bag = {
  category: 'HANDBAGS',
  confidence: 0.995,
  boundingBox: { x: margin, y: margin, width: share, height: share },
};
const inStill = () => [{ ...bag, objectsMabe: [{ identifier: bag.category, confidence: bag.confidence }] }];

// Nothing here looks at a picture: there is always one bag in its middle.
pretend('RNRecognizeManager', { recognizeImage: async () => inStill() });
pretend('LiveCameraModule', {
  recognizeImage: async () => ({ metaData: inStill() }),
  /** What our own camera sees within a frame of the screen; `boundingBox` is in fractions of that frame. */
  async detectObjects({ x, y, width, height }: typeof bag.boundingBox) {
    const drawBox = { x: x + width * margin, y: y + height * margin, width: width * share, height: height * share };
    return [{ ...bag, drawBox }];
  },
});
