/*
 * Shows a staff member's phone in one of two states, chosen by `staff.editPhone`: read-only with a
 * link to change it, or as inputs for number and code. The values live in the shared staff form,
 * so both states show the same number.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useCountryPicker } from '@/features/login/shared/useCountryPicker';
import { TextRow } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { StaffForm } from './useStaffForm';
import { VerifyCode } from './VerifyCode';

/** A member's phone: as it is verified, or to type in and to prove by a code. */
export function PhoneRows({ staff, isRegionLocked }: { staff: StaffForm; isRegionLocked: boolean }) {
  const { form, setForm } = staff;
  // `useState` keeps the value of the first render. The number field thus takes the focus after a
  // tap on 修改, but not when the rows open with the inputs already shown.
  const [wasVerified] = useState(!staff.editPhone);
  const countries = useCountryPicker({
    i_code: form.phone_region,
    // The new region also changes how typed digits are checked and where the code is sent.
    onSelect: ({ areacode }) => setForm({ phone_region: areacode }),
  });

  // This return has to stay below the hooks, so that they run in the same order in both states.
  if (!staff.editPhone) {
    return (
      <TextRow readOnly label="员工手机号" value={form.staff_phone}>
        <Text style={styles.bar}> | </Text>
        <Touch hitSlop={scaleSizeW(20)} onPress={staff.changePhone}>
          <Text style={styles.link}>修改</Text>
        </Touch>
      </TextRow>
    );
  }

  // A locked region stays visible but answers a tap with a message instead of the picker.
  const region = (
    <Touch
      style={styles.region}
      onPress={() => (isRegionLocked ? ToastBox.show('编辑员工手机区号不可修改') : countries.open())}
    >
      <Text style={textStyles.value}>+{form.phone_region}</Text>
      <Icon name="chevron-down" size={26} color={colors.caption} />
    </Touch>
  );
  // The code is requested for region and number joined by a space: region 86 and number 123 give
  // "86 123".
  return (
    <>
      <TextRow
        label="员工手机号"
        placeholder="请输入手机号"
        keyboardType="numeric"
        maxLength={11}
        clean={(text) => checkInputNumber(text, form.phone_region)}
        autoFocus={wasVerified}
        prefix={region}
        value={form.staff_phone}
        onChangeText={(staff_phone) => setForm({ staff_phone })}
      />
      <TextRow
        label="验证码"
        placeholder="请输入短信验证码"
        keyboardType="numeric"
        maxLength={6}
        clean={checkInputNumber}
        value={staff.captcha}
        onChangeText={staff.setCaptcha}
      >
        <VerifyCode phone={`${form.phone_region} ${form.staff_phone}`} sendverify={staff.sendverify} />
      </TextRow>
      {countries.overlay}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { ...textStyles.value, color: colors.hint },
  link: { ...textStyles.value, color: colors.accent },
  region: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(4),
    paddingRight: scaleSizeW(16),
  },
});
