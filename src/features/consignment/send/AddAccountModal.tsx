/*
 * Edits one payee account, either a bank card or an Alipay account, and saves it through the add
 * or the edit request. The sheet holds its own copy of the fields; `save` turns them into a
 * cleaned account, has `faultOf` check it, and sends it only if there is no fault. The chosen type
 * decides which inputs are shown, which number is sent and which checks apply. The sheet closes
 * through `onClose` once the request is done.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomInput } from '@/ui/form/CustomInput';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { addConsignmentAccount, editConsignmentAccount } from '../api';
import { fieldStyles } from '../parts/fields';
import type { ConsignmentPayeeAccount, PayeeFields } from '../types';

/**
 * Gives the message for the first fault in the order of the inputs, or an empty string when the
 * account can be sent. It expects values that are already trimmed, as `save` passes them.
 */
function faultOf({ account_type, account_name, bank_name, account_number }: PayeeFields) {
  if (!account_name) return '请输入账户姓名';
  // Alipay needs no more than a number that isn't empty, since it may hold letters; returning here
  // also skips the bank checks.
  if (account_type === 1) return account_number ? '' : '请输入支付宝号';
  if (!bank_name) return '请输入开户行';
  // Only digits pass, 9 to 30 of them: 8 digits are refused, 9 are accepted.
  return /^\d{9,30}$/.test(account_number) ? '' : '请输入正确的银行卡号';
}

interface AddAccountModalProps {
  /** The account to change. */
  old?: ConsignmentPayeeAccount;
  onClose: () => void;
}

/** The sheet in which a payee account is added or changed. */
export function AddAccountModal({ old, onClose }: AddAccountModalProps) {
  const send = useSendOnce(old?.id);
  // Card and Alipay numbers are kept apart, so switching the type back and forth loses neither and
  // never shows one as the other. The old number fills only the field of its own type.
  const [fields, setFields] = useSetState({
    type: old?.account_type ?? 0,
    name: old?.account_name ?? '',
    bank: old?.bank_name ?? '',
    card: old?.account_type === 0 ? (old.account_number ?? '') : '',
    alipay: old?.account_type === 1 ? (old.account_number ?? '') : '',
  });
  const isBank = fields.type === 0;

  const save = () => {
    // Cleaning comes before the check: a name of spaces becomes empty and is refused, while "6222
    // 0000 1" becomes "622200001", nine digits, and passes. For Alipay the bank name is sent empty
    // even if one was typed earlier.
    const account = {
      account_type: fields.type,
      account_name: fields.name.trim(),
      bank_name: isBank ? fields.bank.trim() : '',
      account_number: (isBank ? fields.card : fields.alipay).replace(/\s/g, ''),
    };
    if (faultOf(account)) return ToastBox.show(faultOf(account));
    // `loading` is added to a copy, so that `form` below holds the account fields alone.
    const given = { ...account, loading: true };
    return send({
      call: () => (old ? editConsignmentAccount({ ...given, id: old.id }) : addConsignmentAccount(given)),
      lookIn: '寄卖收款账号',
      isEdit: Boolean(old),
      form: account,
      successToast: '保存成功',
      onDone: onClose,
    });
  };

  // Binds an input to one text field by its key; `type` is left out because it is a number set by
  // the chips.
  const input = (key: Exclude<keyof typeof fields, 'type'>) => ({
    value: fields[key],
    onChangeText: (text: string) => setFields({ [key]: text }),
  });
  return (
    <CustomModal visible isForm title={old ? '编辑收款账号' : '新增收款账号'} onRequestClose={onClose}>
      <View style={fieldStyles.sheet}>
        <View style={chipRow}>
          {['银行卡', '支付宝'].map((text, type) => (
            <Chip
              key={text}
              role="radio"
              text={text}
              isChosen={type === fields.type}
              style={fieldStyles.grow}
              onPress={() => setFields({ type })}
            />
          ))}
        </View>
        <AccountInput title="账户姓名" {...input('name')} />
        {isBank && <AccountInput title="开户行" {...input('bank')} />}
        {isBank && (
          <AccountInput title="银行卡号" keyboardType="number-pad" clean={checkInputNumber} {...input('card')} />
        )}
        {!isBank && <AccountInput title="支付宝号" autoCapitalize="none" {...input('alipay')} />}
        <MainButton title="保存" onPress={save} />
      </View>
    </CustomModal>
  );
}

/**
 * The placeholder and length limit stand before the spread, so an input may override them; the
 * style stands after it and can't be replaced.
 */
const AccountInput = ({ title, ...field }: { title: string } & ComponentProps<typeof CustomInput>) => (
  <View>
    <Text style={textStyles.caption}>{title}</Text>
    <CustomInput placeholder={`请输入${title}`} maxLength={50} {...field} style={styles.input} />
  </View>
);

const styles = StyleSheet.create({
  input: { ...textStyles.value, height: scaleSizeW(80), borderBottomWidth: 1, borderBottomColor: colors.line },
});
