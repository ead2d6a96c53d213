/*
 * Lays out three sample accounts as editable rows inside a form page, with the edits held in local
 * state.
 */
import { useState } from 'react';
import { AccountRows } from '../AccountRows';
import { FormPage } from '../FormPage';
import type { PayeeAccount } from '../types';

const examples: PayeeAccount[] = [
  { type: 1, account_name: '示例甲', account_number: '10000000001' },
  { type: 2, account_name: '示例乙', account_number: '10000000002' },
  { type: 3, account_name: '示例丙', account_number: '0000000000000000', bank_name: '示例银行' },
];

/** One account of each kind to try the fields on; nothing is sent. */
export default function EditAccountPage() {
  // A change replaces just the edited account, found by identity, and keeps the other objects.
  // `type` can serve as the key because each sample has a different one.
  const [accounts, setAccounts] = useState(examples);
  return (
    <FormPage title="编辑账户" button="确认提交" onSubmit={() => undefined}>
      {accounts.map((account) => (
        <AccountRows
          key={account.type}
          account={account}
          numberLabel="手机号"
          onChange={(fields) => setAccounts(accounts.map((one) => (one === account ? { ...one, ...fields } : one)))}
        />
      ))}
    </FormPage>
  );
}
