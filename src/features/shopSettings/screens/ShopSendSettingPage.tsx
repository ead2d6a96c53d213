/*
 * Edits the number of days before a sale counts as late, and saves it together with the label
 * flags the shop already has. The number shown is the loaded one until the stepper is used.
 */
import { useState } from 'react';
import { getMyShopDetail } from '@/core/api';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { Stepper } from '@/ui/form/Stepper';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useSave } from '@/ui/form/useSave';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { shopSetting } from '../api';

/**
 * The keys are the bounds that the stepper reports. The 15 in the text has to match the max given
 * to the stepper below.
 */
const limits = { min: '时间不能为0', max: '发货超时天数最大15' };

/** After how many days a sale that isn't shipped counts as late. */
export default function ShopSendSettingPage() {
  const shop = useRecord({ ask: () => getMyShopDetail() });
  const save = useSave({ lookIn: '发货设置', successToast: '保存成功！' });
  const [chosen, setChosen] = useState<number>();
  // A missing or unreadable value becomes NaN and then 0.
  const stored = Number(shop.data?.delivery_timeout_days) || 0;
  const days = chosen ?? stored;
  // Stepping from 3 to 4 and back to 3 counts as no change.
  const goBack = useLeaveQuestion(days !== stored);
  const printable_fields = shop.data?.printable_fields;

  // Sends the stored label flags back unchanged, or leaves the key out when there are none.
  const submit = () =>
    save(shopSetting, { delivery_timeout_days: days, ...(printable_fields && { printable_fields }), loading: true });

  return (
    <PageFrame title="发货设置" goBack={goBack}>
      <RecordView record={shop}>
        <FormBody>
          <FormCard>
            <FormLine label="发货超时（天）">
              <Stepper value={days} max={15} onChange={setChosen} onLimit={(bound) => ToastBox.show(limits[bound])} />
            </FormLine>
          </FormCard>
        </FormBody>
        <BottomBar>
          <MainButton title="保存" onPress={submit} />
        </BottomBar>
      </RecordView>
    </PageFrame>
  );
}
