import { withoutBlanks } from '@/core/format/input';
import { InputView } from '@/erp/common/form/InputView';
import { InputView3 } from '@/erp/common/form/InputView3';
import { Block } from './FormPage';
import { accountKinds } from './rules';
import { accountTypes, type PayeeAccount } from './types';

interface AccountRowsProps {
  account: PayeeAccount;
  /** What the number of a wallet is called. */
  numberLabel: string;
  onChange: (fields: PayeeAccount) => void;
  /** Without it the kind stays. */
  onKind?: (type: number) => void;
}

/** The fields of one payee account, which depend on its kind. */
export function AccountRows({ account, numberLabel, onChange, onKind }: AccountRowsProps) {
  const rows: [label: string, field: 'account_number' | 'account_name' | 'bank_name'][] =
    account.type === accountTypes.bankCard
      ? [
          ['银行卡号', 'account_number'],
          ['账户姓名', 'account_name'],
          ['银行名称', 'bank_name'],
        ]
      : [
          ['账户姓名', 'account_name'],
          [numberLabel, 'account_number'],
        ];
  return (
    <Block>
      <InputView3
        required
        showLine
        label="账户类型"
        tabs={accountKinds}
        tabSel={(account.type ?? 0) - 1}
        onTapSel={(index) => onKind?.(index + 1)}
      />
      {rows.map(([label, field], index) => (
        <InputView
          key={field}
          required
          showLine={index < rows.length - 1}
          mode={3}
          label={label}
          placeholder="请输入"
          // An account at 支付宝 may be an e-mail address.
          {...(field === 'account_number' ? { maxLength: 50, clean: withoutBlanks } : { maxLength: 20 })}
          value={account[field]}
          onChangeText={(text) => onChange({ [field]: text })}
        />
      ))}
    </Block>
  );
}
