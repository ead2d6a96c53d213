import { ToastBox } from '@/core/toast';

/** Puts a text on the clipboard; `successToast` is shown when it is there. */
export async function copyText(text: string, successToast?: string) {
  try {
    const { setStringAsync } = await import('expo-clipboard');
    await setStringAsync(text);
    if (successToast) ToastBox.show(successToast);
    return true;
  } catch {
    // Browsers may keep the clipboard closed.
    ToastBox.show('复制失败，请重试');
    return false;
  }
}

export const copyUnmarked = (url: string) => copyText(url, '链接已复制到剪贴板');

/** Puts the address of a page on the clipboard, marked as a copied one. */
export async function copyLink(url: string) {
  if (url) await copyUnmarked(`${url}${url.includes('?') ? '&' : '?'}wxType=link`);
}

/** A name or an address inside a link: it must not end its own value there. */
export const linkPart = (text: string) => text.replaceAll('&', '%26').replaceAll('#', '%23');
