import type { ReactNode } from 'react';
import { Dialog } from './Dialog';

interface NoticeDialogProps {
  visible: boolean;
  title?: string;
  children?: ReactNode;
  handleClose: () => unknown;
}

/** Tells the user something, with one button to go on. */
export const NoticeDialog = ({ visible, title, children, handleClose }: NoticeDialogProps) => (
  <Dialog
    look="notice"
    visible={visible}
    title={title}
    confirmText="我知道了"
    onConfirm={handleClose}
    onCancel={handleClose}
  >
    {children}
  </Dialog>
);
