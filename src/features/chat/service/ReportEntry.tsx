/*
 * Holds the open state of the report dialog next to the button that opens it.
 */
import { useState } from 'react';
import { scaleSizeW } from '@/core/screen';
import { isIOS } from '@/host/platform';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { ReportDialog } from '../shared/ReportDialog';

/** The "more" button of customer service; iOS has none. */
export function ReportEntry() {
  const [isOpen, setIsOpen] = useState(false);
  // Stands after useState, because hooks must run in the same order on each render.
  if (isIOS()) return null;
  return (
    <>
      <Touch label="更多" hitSlop={scaleSizeW(20)} onPress={() => setIsOpen(true)}>
        <Icon name="ellipsis" />
      </Touch>
      <ReportDialog visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
