import { useState } from 'react';
import { checkInputNumber } from '@/core/format/input';
import { isMobile } from '@/core/format/validator';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { AreaRow, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import type { ReceiverAddress } from '@/erp/common/order/types';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RegionPicker } from '@/ui/picker/RegionPicker';
import { receiverOf } from '../rules';

function faultOf({ express_name, express_phone, express_area, express_address }: ReceiverAddress) {
  if (!express_name.trim()) return '请输入收货人';
  if (!express_phone) return '请输入手机号';
  if (!isMobile(express_phone)) return '请输入正确的手机号';
  if (!express_area) return '请选择省市区，乡镇';
  if (!express_address.trim()) return '请输入详细地址';
}

/** Edits the receiver of an order and hands it back to the screen that saves it. */
export default function InputAddressPage({ route }: ScreenProps<'InputAddressPage'>) {
  const { address, callback } = route.params ?? {};
  const [form, setForm] = useSetState(receiverOf(address));
  const [isChoosing, setIsChoosing] = useState(false);
  const handBack = useHandBack(callback);

  const confirm = () => {
    const fault = faultOf(form);
    if (fault) ToastBox.show(fault);
    else if (callback) handBack(form);
  };

  return (
    <PageFrame isForm title="输入收货地址">
      <FormScroll>
        <RowCard>
          <InputView
            showLine
            mode={3}
            label="收货人"
            placeholder="请输入"
            maxLength={10}
            value={form.express_name}
            onChangeText={(express_name) => setForm({ express_name })}
          />
          <InputView
            showLine
            mode={3}
            label="手机号码"
            placeholder="请输入手机号"
            keyboardType="phone-pad"
            maxLength={11}
            clean={checkInputNumber}
            value={form.express_phone}
            onChangeText={(express_phone) => setForm({ express_phone })}
          />
          <InputView
            showLine
            mode={2}
            label="收货地址"
            placeholder="省市区，乡镇等"
            value={form.express_area}
            onTapMore={() => setIsChoosing(true)}
          />
          <AreaRow
            label="详细地址"
            placeholder="请输入详细地址，如街道，门牌号等"
            returnKeyType="done"
            maxLength={50}
            value={form.express_address}
            onChangeText={(express_address) => setForm({ express_address })}
          />
        </RowCard>
      </FormScroll>
      <BottomBar>
        <MainButton title="确定" onPress={confirm} />
      </BottomBar>
      <RegionPicker
        visible={isChoosing}
        value={form.express_area.split('-')}
        onCancel={() => setIsChoosing(false)}
        onConfirm={(region) => {
          setForm({ express_area: region.join('-') });
          setIsChoosing(false);
        }}
      />
    </PageFrame>
  );
}
