import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { checkInputNumber, withoutBlanks } from '@/core/format/input';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { InputArea } from '@/erp/common/form/InputArea';
import { InputView } from '@/erp/common/form/InputView';
import { InputView3 } from '@/erp/common/form/InputView3';
import { cardStyles } from '@/erp/common/list/cardParts';
import { PlusButton } from '@/erp/common/pick/AddButton';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { askUser } from '@/ui/dialog/askUser';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { saveCustomer } from '../api';
import { Block, FormPage } from '../FormPage';
import { AccountIcon } from '../icons';
import { customerTypes, faultOf, fieldsOf, formOf, isHaveSameAcc } from '../rules';
import { MonthDateModal } from '../shared/MonthDateModal';
import type { PayeeAccount } from '../types';

/** Adds a customer or edits one; the payee accounts are saved with the rest. */
export default function BuildCustomPage({ route }: ScreenProps<'BuildCustomPage'>) {
  const { data, callback } = route.params ?? {};
  const page = usePage();
  const handBack = useHandBack(callback);
  const [first] = useState(() => formOf(data));
  const [form, setForm] = useSetState(first);
  const [isChoosingBirthday, setIsChoosingBirthday] = useState(false);
  const send = useSendOnce(data?.id);
  const goBack = useLeaveQuestion(!isEqual(form, first));

  const submit = () => {
    const fault = faultOf(form);
    if (fault) return ToastBox.show(fault);
    const fields = fieldsOf(form, data?.id);
    return send({
      call: () => saveCustomer({ ...fields, loading: true }),
      lookIn: '客户列表',
      isEdit: Boolean(data?.id),
      form: fields,
      onDone: () => handBack(fields),
    });
  };

  const without = (old?: PayeeAccount) => form.account.filter((one) => one !== old);
  const enterAccount = (old?: PayeeAccount) =>
    skipPage(page, 'BuildAccountPage', {
      accInfo: old,
      callback(entered) {
        if (isHaveSameAcc(without(old), entered)) return ToastBox.show('该账户已存在');
        setForm({
          account: old ? form.account.map((one) => (one === old ? entered : one)) : [...form.account, entered],
        });
      },
    });
  const removeAccount = (old: PayeeAccount) =>
    askUser({
      content: '是否确认删除账户',
      confirmColor: colors.accent,
      handleConfirm: () => setForm({ account: without(old) }),
    });

  return (
    <FormPage title={data ? '编辑客户' : '新增客户'} button="确认提交" goBack={goBack} onSubmit={submit}>
      <Block>
        <InputView
          required
          showLine
          mode={3}
          label="客户"
          placeholder="请输入名字"
          maxLength={10}
          value={form.name}
          onChangeText={(name) => setForm({ name })}
        />
        <InputView3
          required
          showLine
          label="性别"
          tabs={['男', '女']}
          tabSel={form.gender - 1}
          onTapSel={(index) => setForm({ gender: index + 1 })}
        />
        <InputView3
          required
          label="客户类型"
          tabs={Object.values(customerTypes)}
          tabSel={form.type - 1}
          onTapSel={(index) => setForm({ type: index + 1 })}
        />
      </Block>
      <Block>
        <InputView
          showLine
          mode={3}
          label="手机号"
          placeholder="请输入手机号"
          keyboardType="numeric"
          maxLength={11}
          clean={checkInputNumber}
          editable={!data?.customer_shop_id}
          value={form.phone}
          onChangeText={(phone) => setForm({ phone })}
        />
        <InputView
          showLine
          mode={3}
          label="微信号"
          placeholder="请输入客户微信号"
          maxLength={20}
          clean={withoutBlanks}
          value={form.wechat}
          onChangeText={(wechat) => setForm({ wechat })}
        />
        <InputView
          mode={2}
          label="生日"
          placeholder="请选择客户生日"
          value={form.birth}
          onTapMore={() => {
            Keyboard.dismiss();
            setIsChoosingBirthday(true);
          }}
        />
      </Block>
      <View style={cardStyles.card}>
        <SectionTitle title="备注" />
        <InputArea
          placeholder="请输入客户备注"
          maxLength={200}
          value={form.memo}
          onChangeText={(memo) => setForm({ memo })}
        />
      </View>
      <View style={cardStyles.card}>
        <SectionTitle title="收款账户">
          <PlusButton title="添加账户" onPress={() => enterAccount()} />
        </SectionTitle>
        {form.account.map((account) => (
          <View key={`${account.type} ${account.account_number}`} style={cardStyles.foot}>
            <AccountIcon type={account.type} size={44} />
            <View style={styles.account}>
              <Text numberOfLines={1} style={textStyles.value}>
                {account.account_name} {ErpUtil.getPayName({ ...account, account_type: account.type })}
              </Text>
              <Text style={textStyles.caption}>{account.account_number}</Text>
            </View>
            <Touch
              label={`编辑账户${account.account_number}`}
              style={styles.tool}
              onPress={() => enterAccount(account)}
            >
              <Icon name="square-pen" size={36} color={colors.caption} />
            </Touch>
            <Touch
              label={`删除账户${account.account_number}`}
              style={styles.tool}
              onPress={() => removeAccount(account)}
            >
              <Icon name="trash" size={36} color={colors.caption} />
            </Touch>
          </View>
        ))}
      </View>
      <MonthDateModal
        visible={isChoosingBirthday}
        initDate={form.birth}
        handleCancel={() => setIsChoosingBirthday(false)}
        handleConfirm={(birth) => {
          setForm({ birth });
          setIsChoosingBirthday(false);
        }}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  account: { flex: 1, gap: scaleSizeW(4) },
  tool: { width: scaleSizeW(72), height: scaleSizeW(80), alignItems: 'center', justifyContent: 'center' },
});
