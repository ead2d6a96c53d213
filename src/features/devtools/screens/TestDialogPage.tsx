import { useState } from 'react';
import { BargainDialog } from '@/features/live/shared/BargainDialog';
import { TestFrame } from '../components/TestFrame';

/** The bargain dialog of the live rooms, without goods. */
export default function TestDialogPage() {
  const [visible, setVisible] = useState(false);
  return (
    <TestFrame title="弹窗测试" actions={{ 弹窗测试: () => setVisible(true) }}>
      <BargainDialog
        goods={visible ? {} : undefined}
        handleCancel={() => setVisible(false)}
        handleConfirm={() => undefined}
      />
    </TestFrame>
  );
}
