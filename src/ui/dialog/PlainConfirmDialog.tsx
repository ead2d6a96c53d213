import type { ReactNode } from 'react';
import { Dialog } from './Dialog';

export interface PlainConfirmDialogProps {
  /** Left out: the dialog shows as long as it is mounted. */
  visible?: boolean;
  title?: string;
  content?: string;
  contentView?: ReactNode;
  notShowCancel?: boolean;
  notShowConfirm?: boolean;
  cancelText?: string;
  confirmText?: string;
  handleClose?: () => void;
  handleConfirm?: () => unknown;
}

/** A question that leaves every change to its owner. */
export function PlainConfirmDialog(props: PlainConfirmDialogProps) {
  const { content, contentView, cancelText = '取消', confirmText = '确定' } = props;
  return (
    <Dialog
      look="plain"
      visible={!('visible' in props) || Boolean(props.visible)}
      title={props.title}
      cancelText={props.notShowCancel ? undefined : cancelText}
      confirmText={props.notShowConfirm ? undefined : confirmText}
      onCancel={props.handleClose}
      onConfirm={props.handleConfirm}
    >
      {content || contentView}
    </Dialog>
  );
}
