import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { AccountRows } from '../AccountRows';
import { FormPage } from '../FormPage';
import { accountFaultOf } from '../rules';
import type { PayeeAccount } from '../types';

/** Enters one payee account for the customer form, which saves it. */
export default function BuildAccountPage({ route }: ScreenProps<'BuildAccountPage'>) {
  const { accInfo, callback } = route.params ?? {};
  const handBack = useHandBack(callback);
  const [account, setAccount] = useSetState<PayeeAccount>(accInfo ?? { type: 1, account_name: '', account_number: '' });

  const confirm = () => {
    const fault = accountFaultOf(account);
    if (fault) ToastBox.show(fault);
    else handBack(account);
  };

  return (
    <FormPage title={accInfo ? '编辑账户' : '新增账户'} button="确定" onSubmit={confirm}>
      <AccountRows
        account={account}
        numberLabel="收款帐号"
        onChange={setAccount}
        onKind={(type) => setAccount({ type })}
      />
    </FormPage>
  );
}
