/*
 * Shows the form for one address and sends it to the book. The route params fill the fields once;
 * from then on `fields` and `isDefault` hold what the user sees, and the presence of an `id`
 * decides between adding and editing. `save` checks the fields before anything is sent, and both
 * `save` and `remove` go through the same `send`, which closes the page when done. An edit is
 * saved or left only by way of a question, while a new address is saved or left directly.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { isMobile } from '@/core/format/validator';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useSignal } from '@/core/useSignal';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, SwitchRow, TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RegionPicker } from '@/ui/picker/RegionPicker';
import { disabledLook } from '@/ui/styles';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { addNewOrUpdateAddress, addressDel } from '../api';
import { askToDelete } from '../askToDelete';
import { fullAddress } from '../shared/fullAddress';
import type { UserAddress } from '../types';

/**
 * Checks the fields from top to bottom and returns the text for the first problem, or undefined if
 * the address may be sent. Name and street are trimmed for the check only: two spaces count as
 * empty, but what is sent keeps its spaces.
 */
function problemOf({ name, phone, province, city, area, address }: Omit<UserAddress, 'id' | 'is_default'>) {
  if (!name.trim()) return '请输入用户姓名';
  if (!phone) return '请输入用户手机号';
  if (!isMobile(phone)) return '请输入正确的手机';
  if (!province || !city || !area) return '请选择所在地区';
  if (!address.trim()) return '请输入详细地址';
}

/** Adds an address to the book, or changes or deletes the one whose `id` it is given. */
export default function AddAddressView({ route }: ScreenProps<'AddAddressView'>) {
  const page = usePage();
  const given = route.params ?? {};
  const { id } = given;
  const isNew = id === undefined;
  const [fields, setFields] = useSetState({
    name: given.username ?? '',
    phone: given.userphone ?? '',
    province: given.province ?? '',
    city: given.city ?? '',
    area: given.area ?? '',
    address: given.address ?? '',
  });
  const [isDefault, setIsDefault] = useState(given.default === 1);
  // On a slow line the book arrives while its first address is typed.
  const [isFirst, setIsFirst] = useState(given.setDefault);
  // Follows the latest reading of the book. If the form was opened before the list had loaded,
  // `setDefault` came as false; an empty book arriving later turns it to true. An edited address
  // never counts as the first, even if the book comes back empty.
  useSignal('addressesRead', (rows) => setIsFirst(isNew && rows.length === 0));
  const [isPicking, setIsPicking] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const send = useSendOnce(id);
  const { province, city, area } = fields;

  const close = () => closePage(page);
  // Shows the loading cover for as long as the call runs. `finally` passes the result or the
  // rejection on unchanged, so `send` still sees how the call ended.
  const waitingFor = <T,>(call: Promise<T>) => {
    setIsSending(true);
    return call.finally(() => setIsSending(false));
  };
  const save = () => {
    const problem = problemOf(fields);
    if (problem) return ToastBox.show(problem);
    // For the first address `isFirst` wins over the switch: with the switch off, 1 is sent all the
    // same.
    const is_default = isDefault || isFirst ? 1 : 0;
    // For a new address `id` stays undefined, which is how the endpoint tells adding from
    // changing.
    const address = { id, ...fields, is_default };
    return send({
      call: () => waitingFor(addNewOrUpdateAddress(address)),
      lookIn: '地址管理',
      isEdit: !isNew,
      form: address,
      successToast: isNew ? '添加成功' : '修改成功',
      onDone: close,
    });
  };
  // Does nothing for a new address, which the book doesn't have yet. The check also narrows `id`
  // to a number for `addressDel`.
  const remove = () =>
    !isNew &&
    send({
      call: () => waitingFor(addressDel({ id })),
      isHarmless: true,
      onDone: close,
      onRefused() {
        ToastBox.show('删除失败！');
        return true;
      },
    });
  // Used by the save button of an edit and by leaving it. Cancelling closes the page in both
  // cases, so the changes are dropped rather than kept open for more editing.
  const askToSave = () =>
    askUser({
      title: '提示',
      content: '是否保存此次修改',
      confirmText: '确定',
      handleConfirm: save,
      handleCancel: close,
    });
  // An edit asks even if nothing was changed, since the fields aren't compared with the params.
  // While a request is running the page closes without a question, as saving would send a second
  // one.
  const leave = isNew || isSending ? close : askToSave;
  useBackKey(leave);

  // The save button merely looks disabled while a field is empty. It still takes the tap, so that
  // `problemOf` can say what is missing.
  return (
    <PageFrame
      isForm
      title={isNew ? '添加新地址' : '修改地址'}
      goBack={leave}
      rightTitle={isNew ? '' : '删除'}
      rightAction={() => askToDelete(remove)}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.cards}>
        <FormCard>
          <TextRow
            clearable
            label="收货人"
            placeholder="请输入姓名"
            value={fields.name}
            onChangeText={(name) => setFields({ name })}
          />
          <TextRow
            clearable
            label="手机号码"
            prefix={<Text style={styles.prefix}>+86</Text>}
            placeholder="填写手机号码"
            keyboardType="phone-pad"
            maxLength={11}
            clean={checkInputNumber}
            value={fields.phone}
            onChangeText={(phone) => setFields({ phone })}
          />
          <ChoiceRow
            label="所在地区"
            placeholder="省市区县、乡镇等"
            value={province && fullAddress({ province, city, area })}
            onPress={() => setIsPicking(true)}
          />
          <TextRow
            clearable
            multiline
            label="详细地址"
            placeholder="请输入详细地址，如街道，门牌号等"
            returnKeyType="done"
            value={fields.address}
            onChangeText={(address) => setFields({ address })}
          />
        </FormCard>
        <FormCard>
          <SwitchRow label="设为默认地址" value={isDefault} onValueChange={setIsDefault} />
        </FormCard>
      </ScrollView>
      <BottomBar>
        <MainButton
          title="保存"
          style={!Object.values(fields).every(Boolean) && disabledLook}
          onPress={isNew ? save : askToSave}
        />
      </BottomBar>
      <RegionPicker
        visible={isPicking}
        onConfirm={([province, city, area]) => {
          // The three parts are replaced together, so a new province never stands beside the city
          // of the old one.
          setFields({ province, city, area });
          setIsPicking(false);
        }}
        onCancel={() => setIsPicking(false)}
      />
      {isSending && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  cards: { paddingTop: scaleSizeW(24) },
  prefix: { ...textStyles.value, marginRight: scaleSizeW(16) },
});
