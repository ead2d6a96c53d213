import { emit } from '@/core/emitter';
import type { ConfirmObj } from './ConfirmDialog';

export interface Question extends Omit<ConfirmObj, 'visible'> {
  handleConfirm: () => unknown;
  /** What the button with `otherText` does. */
  handleOther?: () => unknown;
  /** The back key calls it too. */
  handleCancel?: () => void;
  /** For questions whose cancelling destroys something: the back key then only closes them. */
  backOnlyCloses?: boolean;
  /** Asks whether to leave the screen. What is asked meanwhile waits, and is dropped with the screen. */
  isLeaving?: boolean;
  immediatelyClose?: boolean;
}

declare module '@/core/emitter' {
  interface AppSignals {
    showDialog: [question: Question];
  }
}

/** Asks in a dialog above all screens, which either answer closes: `askUser({ content: '确认删除？', handleConfirm })`. */
export const askUser = (question: Question) => emit('showDialog', question);
