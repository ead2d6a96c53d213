import { emit } from '@/core/emitter';
import type { ConfirmObj } from './ConfirmDialog';

export interface Question extends Omit<ConfirmObj, 'visible'> {
  handleConfirm: () => unknown;
  /** For `otherText`. */
  handleOther?: () => unknown;
  /** Also the back key's. */
  handleCancel?: () => void;
  /** Where cancelling destroys something: the back key then only closes the question. */
  backOnlyCloses?: boolean;
  immediatelyClose?: boolean;
}

declare module '@/core/emitter' {
  interface AppSignals {
    showDialog: [question: Question];
  }
}

/** Asks in a dialog above all screens, which either answer closes: `askUser({ content: '确认删除？', handleConfirm })`. */
export const askUser = (question: Question) => emit('showDialog', question);
