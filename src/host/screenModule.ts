import { standIn } from './hostModule';

const turn = async (way: 'LANDSCAPE' | 'PORTRAIT_UP') => {
  const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
  // Browsers on a desk have nothing to turn.
  await lockAsync(OrientationLock[way]).catch(() => undefined);
};

standIn('ScreenModule', { setLand: () => turn('LANDSCAPE'), setPort: () => turn('PORTRAIT_UP') });
