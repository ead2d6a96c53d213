import type { NoticeMessage } from '../types';

/** The screen that a notice leads to; nothing when it names none, or can't be read. */
export function targetOf({ message_type, redirect_params }: NoticeMessage) {
  try {
    const { address_url, id, url, official, setup } = JSON.parse(redirect_params ?? '');
    const [route, params] = message_type === 5 ? [address_url, id ? { id } : { url }] : [official?.address_url, setup];
    return route && typeof route === 'string'
      ? { route, params: (params ?? undefined) as Record<string, unknown> | undefined }
      : undefined;
  } catch {
    return undefined;
  }
}
