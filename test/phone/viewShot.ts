import { screen } from '@testing-library/react-native';
import { isANDROID } from '@/host/platform';

type Element = typeof screen.container;

/** Android copies without its graphics chip, where `expo-image` keeps pictures. A window is no part of the view. */
const holdsFarPicture = (element: Element): boolean =>
  element.type === 'ViewManagerAdapter_ExpoImage' ||
  (element.type !== 'Modal' && element.children.some((child) => typeof child !== 'string' && holdsFarPicture(child)));

/** Android tells the file's address, an iPhone its plain path. */
async function copy(element: Element) {
  if (!isANDROID()) return '/poster.jpg';
  if (holdsFarPicture(element)) throw new Error("Software rendering doesn't support hardware bitmaps");
  return 'file:///poster.jpg';
}

/** Takes the place of `react-native-view-shot`. */
export const viewShotModule = {
  captureRef: jest.fn(async ({ current }: { current: unknown }) => {
    if (!current) throw new Error('findNodeHandle failed to resolve view');
    const [view] = screen.container.queryAll(({ unstable_fiber }) => unstable_fiber?.return?.stateNode === current);
    // The phone puts what is in such a view beside it.
    if (view?.props.collapsable !== false) throw new Error('No view found');
    return copy(view);
  }),
  captureScreen: jest.fn(async () => copy(screen.container)),
};
