import { Dialog } from './Dialog';

interface NoticeMaskProps {
  show: boolean;
  title?: string;
  msg?: string;
  handleConfirm: () => unknown;
}

/** A compact notice that any tap outside closes too. */
export const NoticeMask = ({ show, title, msg, handleConfirm }: NoticeMaskProps) => (
  <Dialog
    look="small"
    visible={show}
    title={title}
    confirmText="我知道了"
    onConfirm={handleConfirm}
    onCancel={handleConfirm}
    onTapOutside={handleConfirm}
  >
    {msg}
  </Dialog>
);
