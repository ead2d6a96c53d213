import { makeSubscribers } from './subscribers';

/** The message on screen: at most one, the newest. Drawn by `ToastOutlet`. */
export interface Toast {
  text: string;
  place: 'centre' | 'top' | 'bottom';
  /** Design units below the top edge, for `place` "top". */
  offset?: number;
}

const { redraw, subscribe } = makeSubscribers();
let timer: ReturnType<typeof setTimeout> | undefined;

function put(toast: Toast | undefined, duration?: number) {
  clearTimeout(timer);
  ToastBox.toast = toast?.text ? toast : undefined;
  if (toast) timer = setTimeout(() => put(undefined), duration || 3000);
  redraw();
}

/** Short messages to the user; a new one takes the place of the old. */
export const ToastBox = {
  toast: undefined as Toast | undefined,

  show(message: unknown, duration?: number) {
    put({ text: String(message ?? ''), place: 'centre' }, duration);
  },
  showBottom(message: unknown) {
    put({ text: String(message ?? ''), place: 'bottom' });
  },
  showTop(message: unknown, options?: { position?: number }) {
    put({ text: String(message ?? ''), place: 'top', offset: options?.position || 260 });
  },
  hide() {
    put(undefined);
  },
  subscribe,
};
