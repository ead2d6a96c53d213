import type { ComponentType } from 'react';
import { findNodeHandle, requireNativeComponent, UIManager } from 'react-native';
import { isANDROID } from './platform';

// A name can be required only once.
const views = new Map<string, unknown>();

/** A view of the phone's side of the app; nothing on the other system, or where the phone doesn't bring it. */
export function nativeView<P extends object>(system: 'android' | 'ios', name: string) {
  if ((system === 'android') !== isANDROID() || !UIManager.hasViewManagerConfig?.(name)) return undefined;
  if (!views.has(name)) views.set(name, requireNativeComponent<P>(name));
  return views.get(name) as ComponentType<P>;
}

/** The number by which the phone knows a view, once it is drawn. */
export const handleOf = (view: unknown) => findNodeHandle(view as never) ?? undefined;

/** Sends an Android view a command from its table, with its own handle as the argument. */
export function sendCommand(name: string, command: string, handle: number) {
  const { Commands } = UIManager.getViewManagerConfig(name) as { Commands: Record<string, number> };
  // The view manager takes the command's number as a text.
  UIManager.dispatchViewManagerCommand(handle, String(Commands[command]) as unknown as number, [handle]);
}
