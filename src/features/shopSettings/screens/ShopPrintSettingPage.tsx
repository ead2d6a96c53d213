/*
 * Lets the user choose which lines a goods label prints and previews the result on sample goods.
 * The flags are built in layers: a default that depends on the shop type, the stored flags over
 * it, and the changes made here on top. The resulting JSON string feeds both the preview and the
 * save, so the two can't drift apart.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMyShopDetail } from '@/core/api';
import { readPayload } from '@/core/links/push';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { getShopType } from '@/erp/common/api';
import { LabelView } from '@/erp/common/print/components/LabelView';
import { labelLayout, labelPage, type PrintableFields, readPrintableFields } from '@/erp/common/print/label';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { SwitchRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useSave } from '@/ui/form/useSave';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { shopSetting } from '../api';

const lines: [flag: keyof PrintableFields, label: string][] = [
  ['degree', '成色'],
  ['peer_price', '同行价'],
  ['shop_name', '商家名称'],
  ['retail_price', '零售价'],
  ['accessories', '附件'],
];

const example = {
  title: '黑色菱格链条包',
  stock_code: 'VQ00000001',
  degree: 980,
  peer_price: 12800,
  retail_price: 15800,
  accessories: '保卡、盒子',
  customer: '示例商家',
};

/** Which lines the shop's goods labels have, with a label that shows them. */
export default function ShopPrintSettingPage() {
  // Both answers are needed before the form makes sense. An empty type answer leaves shop_type
  // undefined, which counts as not consigning.
  const shop = useRecord({
    ask: () => together(getMyShopDetail(), getShopType()),
    read: ([detail, type]) => ({ ...detail, shop_type: type?.shop_type }),
  });
  const save = useSave({ lookIn: '打印设置', successToast: '保存成功！' });
  // Holds just the flags touched here, so stored values show through as soon as they load.
  const [changed, setChanged] = useState<PrintableFields>({});
  const { delivery_timeout_days, shop_type } = shop.data ?? {};
  const isConsigning = shop_type === 3;
  const stored = readPayload(shop.data?.printable_fields);
  // Stored flags come last and win: a shop of type 3 starts with shop_name 1, but a stored
  // shop_name of 0 keeps it off.
  const first: PrintableFields = { shop_name: Number(isConsigning), ...stored };
  const flags = { ...first, ...changed };
  // Compared as booleans because a flag may be missing. Switching a missing peer_price on and off
  // again leaves 0 against undefined, both false, so leaving counts as unchanged.
  const hasInput = lines.some(([flag]) => Boolean(flags[flag]) !== Boolean(first[flag]));
  const goBack = useLeaveQuestion(hasInput);
  // Stored keys that have no row on this form survive, since they are spread in above.
  const printable_fields = JSON.stringify(flags);

  // The time-out goes back as it was loaded, next to the flags; when it is 0 or missing, the
  // spread adds nothing.
  const submit = () =>
    save(shopSetting, {
      printable_fields,
      ...(delivery_timeout_days && { delivery_timeout_days }),
      loading: true,
    });

  return (
    <PageFrame title="打印设置" goBack={goBack}>
      <RecordView record={shop}>
        <FormBody>
          <FormCard title="标签预览">
            <View style={styles.preview}>
              <LabelView
                page={labelPage}
                elements={labelLayout(example, readPrintableFields(printable_fields, shop_type))}
              />
            </View>
          </FormCard>
          <FormCard title="打印内容" note={isConsigning ? '寄卖店铺不打印同行价' : '商家名称仅寄卖店铺打印'}>
            {lines.map(([flag, label]) => (
              <SwitchRow
                key={flag}
                label={label}
                value={Boolean(flags[flag])}
                onValueChange={(isOn) => setChanged({ ...changed, [flag]: Number(isOn) })}
              />
            ))}
          </FormCard>
        </FormBody>
        <BottomBar>
          <MainButton title="保存" onPress={submit} />
        </BottomBar>
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  preview: {
    alignItems: 'center',
    marginBottom: scaleSizeW(28),
    paddingVertical: scaleSizeW(32),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
});
