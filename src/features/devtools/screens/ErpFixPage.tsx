/*
 * Opens three dialogs from three buttons. The delete and date dialogs are shown by flags in local
 * state, while the verification prompt is handed to a shared gate together with the stored status.
 */
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { offerVerification } from '@/core/gates';
import { useSetState } from '@/core/useSetState';
import { MonthDateModal } from '@/features/customers/shared/MonthDateModal';
import { ConfirmDialog2 } from '@/ui/dialog/ConfirmDialog';
import { colors } from '@/ui/theme';
import { TestFrame } from '../components/TestFrame';

const alertMsg = '仅同行或学员支持将商品同步至贸易，提交认证后可先选仅入库，认证审核通过后可再次同步';
const question = { content: '取消售后该售后单会关闭，确认取消吗？', confirmColor: colors.accent };

async function askToVerify() {
  const verification = await SessionStore.getIdentifyStatus();
  eventWithUserId('Authentification.Alert');
  // alertMsg and the flag come after the spread, so they win over fields of the same name in the
  // stored status.
  offerVerification({ ...verification, alertMsg, showIdentifyChoiceDialog: true });
}

/** Three dialogs of the workbench with sample content. */
export default function ErpFixPage() {
  // show merges its change, so opening one dialog leaves the other's flag alone.
  const [shown, show] = useSetState({ question: false, date: false });
  // Serves cancel and confirm alike: confirming just closes the sample dialog and cancels no
  // order.
  const hideQuestion = () => show({ question: false });
  const hideDate = () => show({ date: false });
  const actions = { 认证提示: askToVerify, 删除: () => show({ question: true }), 时间: () => show({ date: true }) };
  return (
    <TestFrame title="erp优化功能预编写" actions={actions}>
      <ConfirmDialog2
        obj={{ ...question, visible: shown.question }}
        handleCancel={hideQuestion}
        handleConfirm={hideQuestion}
      />
      <MonthDateModal visible={shown.date} handleCancel={hideDate} handleConfirm={hideDate} />
    </TestFrame>
  );
}
