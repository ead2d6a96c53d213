import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { type StaffShopChoice, shopList } from '@/core/api';
import { buildSettings } from '@/core/config';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isStaffCode } from '@/core/request/codes';
import { isOk, refusalText, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { useSetState } from '@/core/useSetState';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { addStaff, editStaff, getSaasRoleList, staffAuthsendSms } from '../api';
import type { StaffRoutes } from '../routes';

/** The server's refusals of a change of staff, which the user reads in a dialog. */
const isStaffRefusal = (outcome: unknown) => {
  const { code = 0 } = (outcome ?? {}) as { code?: number };
  return isStaffCode(code);
};

/** What the staff editor holds, and the two requests that it sends. */
export function useStaffForm({ emp, type, callback }: NonNullable<StaffRoutes['EmpAddPage']> = {}) {
  const page = usePage();
  const [first] = useState({
    avatar: emp?.avatar ?? '',
    staff_name: emp?.staff_name ?? '',
    staff_phone: emp?.staff_phone ?? '',
    phone_region: emp?.region_code || '86',
    is_admin: Number(emp?.is_admin ?? 0),
    is_chat: Number(emp?.is_chat ?? 0),
    is_knowledge_base: Number(emp?.is_knowledge_base ?? 0),
  });
  const [form, setForm] = useSetState(first);
  /** The phone is open for typing, and must be proven by a code. */
  const [editPhone, setEditPhone] = useState(type !== 'edit' || !emp?.is_complete);
  const [captcha, setCaptcha] = useState('');
  const [notice, setNotice] = useSetState({ visible: false, title: '', text: '' });
  const firstRoles = emp?.role_list?.map(({ id }) => id) ?? [];
  const roleIds = useSelectionSet(firstRoles);
  const shopIds = useSelectionSet();

  const roles = useRecord({ ask: () => getSaasRoleList(), focus: true });
  const shops = useRecord({
    ask: () => shopList(emp && { staff_id: emp.id }),
    onLoaded: (list) => shopIds.setValue(firstShops(list)),
  });
  const firstShops = (list: StaffShopChoice[]) =>
    list.filter(({ id, has_permission }) => (emp ? Number(has_permission) : id === 0)).map(({ id }) => id);
  const isAsItWas =
    isEqual([form, captcha], [first, '']) &&
    isEqual(new Set(roleIds), new Set(firstRoles)) &&
    isEqual(new Set(shopIds), new Set(firstShops(shops.data ?? [])));
  const goBack = useLeaveQuestion(!isAsItWas);

  const tell = (text: string, title = '提示') => setNotice({ visible: true, title, text });

  function tellRefusal(outcome: unknown) {
    if (isStaffRefusal(outcome)) tell(refusalText(outcome));
    else if (untoldText(outcome)) ToastBox.show(untoldText(outcome));
    return true;
  }

  async function sendverify() {
    if (!form.staff_phone) {
      tell('员工手机号不能为空');
      return false;
    }
    const outcome = await staffAuthsendSms({ region: form.phone_region, phone: form.staff_phone }).catch(
      (refusal: unknown) => refusal,
    );
    if (isOk(outcome)) ToastBox.show('验证码已发送，请注意查收！');
    else tellRefusal(outcome);
    return isOk(outcome);
  }

  const send = useSendOnce(emp?.id);
  function save() {
    if (!form.staff_name.trim()) return tell('请输入员工名字！');
    if (!form.staff_phone) return tell('请输入员工手机号！');
    if (editPhone && !captcha) return tell('请输入验证码！');
    if (!form.is_admin && roleIds.size === 0) return tell('非超级管理员必须选择员工角色');
    const sub_shop_ids = (shops.data ?? []).flatMap(({ id }) => (shopIds.has(id) ? [id] : [])).join(',');
    if (!sub_shop_ids) return ToastBox.show('请至少选择一个所属店铺！');
    const fields = {
      ...form,
      ...(editPhone && { captcha }),
      avatar: form.avatar || buildSettings.staffAvatar,
      role_id: [...roleIds],
      sub_shop_ids,
      loading: true,
    };
    return send({
      call: () => (emp ? editStaff({ ...fields, id: emp.id }) : addStaff(fields)),
      lookIn: '员工管理',
      isEdit: Boolean(emp),
      form: [form, [...roleIds], sub_shop_ids],
      onRefused: tellRefusal,
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  }

  const changePhone = () => {
    setEditPhone(true);
    setForm({ staff_phone: '' });
  };

  return {
    goBack,
    form,
    setForm,
    editPhone,
    changePhone,
    captcha,
    setCaptcha,
    roles,
    roleIds,
    shops,
    shopIds,
    notice,
    tell,
    closeNotice: () => setNotice({ visible: false }),
    sendverify,
    save,
  };
}

export type StaffForm = ReturnType<typeof useStaffForm>;
