import type { Shot } from './picture';

/** Saves what the view, or the whole screen, shows as a JPEG file; its path. */
export async function capture(view?: Shot) {
  const { captureRef, captureScreen } = await import('react-native-view-shot');
  const options = { format: 'jpg', quality: 1 } as const;
  return view ? captureRef(view, options) : captureScreen(options);
}
