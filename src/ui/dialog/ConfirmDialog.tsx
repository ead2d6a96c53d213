import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Dialog, type DialogProps } from './Dialog';
import { PlainConfirmDialog, type PlainConfirmDialogProps } from './PlainConfirmDialog';

/** The question that a screen keeps in its state; it may add fields of its own for the action that is pending. */
export interface ConfirmObj {
  visible: boolean;
  title?: string;
  content?: string | (() => ReactNode);
  contentStyle?: StyleProp<ViewStyle>;
  hideCancel?: boolean;
  cancelText?: string;
  confirmText?: string;
  /** A third choice; the three then stand one below the other. */
  otherText?: string;
  confirmColor?: string;
  isView?: boolean;
}

export interface ConfirmDialogProps {
  obj: ConfirmObj;
  /** The component that keeps `obj` in its state, under `stateKey`: a cancel hides the question there. */
  self?: { setState: (patch: Record<string, ConfirmObj>) => void };
  stateKey?: string;
  handleConfirm: () => unknown;
  handleOther?: () => unknown;
  handleCancel?: () => void;
  /** What the back key does, where it doesn't cancel. */
  onBack?: () => void;
}

function cancel({ obj, self, stateKey = 'confirmObj', handleCancel }: ConfirmDialogProps) {
  obj.visible = false;
  self?.setState({ [stateKey]: { ...obj } });
  handleCancel?.();
}

function RecordDialog({ look, ...props }: ConfirmDialogProps & Pick<DialogProps, 'look'>) {
  // Owners may also change their record in place.
  'use no memo';
  const { obj } = props;
  return (
    <Dialog
      look={look}
      visible={obj.visible}
      isOpen={() => obj.visible}
      isView={obj.isView}
      title={obj.title}
      bodyStyle={obj.contentStyle}
      cancelText={obj.hideCancel ? undefined : obj.cancelText || '取消'}
      confirmText={obj.confirmText || '确定'}
      confirmStyle={obj.confirmColor ? { color: obj.confirmColor } : undefined}
      onCancel={() => cancel(props)}
      onBack={props.onBack}
      onConfirm={props.handleConfirm}
      otherText={obj.otherText}
      onOther={props.handleOther}
    >
      {typeof obj.content === 'function' ? obj.content() : (obj.content ?? '')}
    </Dialog>
  );
}

/** Asks what a screen's `confirmObj` says, or the question that its own props spell out. */
export const ConfirmDialog = (props: ConfirmDialogProps | PlainConfirmDialogProps) =>
  'obj' in props ? <RecordDialog {...props} /> : <PlainConfirmDialog {...props} />;

/** A question without a title, in larger letters. */
export const ConfirmDialog2 = (props: ConfirmDialogProps) => <RecordDialog {...props} look="large" />;

/** A smaller one, for a second question that a screen keeps under `confirmObj3`. */
export const ConfirmDialog3 = (props: ConfirmDialogProps) => (
  <RecordDialog stateKey="confirmObj3" {...props} look="compact" />
);

/** A question of one height, whatever it says; without `self` a cancel only calls `handleClose`. */
export const FixedConfirmDialog = ({ handleClose, ...props }: ConfirmDialogProps & { handleClose?: () => void }) => (
  <RecordDialog {...props} look="fixed" handleCancel={props.self ? undefined : handleClose} />
);
