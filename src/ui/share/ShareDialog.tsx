import { ShareSheet, type SheetProps } from './ShareSheet';

interface ShareDialogProps extends SheetProps {
  notincludeentries?: number[];
  /** Gets the place of the entry among those that show, not its id. */
  shareWithIndex: (position: number) => void;
}

const ids = [0, 1, 2, 3];

/** Asks where to share, and leaves the sharing to the screen. */
export const ShareDialog = ({ obj, update, notincludeentries = [], shareWithIndex }: ShareDialogProps) => (
  <ShareSheet
    obj={obj}
    update={update}
    ids={ids.filter((id) => !notincludeentries.includes(id))}
    onShare={(_, position) => shareWithIndex(position)}
  />
);
