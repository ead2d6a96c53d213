/*
 * Shows a menu of four rows that lead to other screens and three switch rows that each open a
 * sheet with on and off. What a switch shows comes from two layers: the loaded record, and over it
 * the choices made since the screen opened. A choice is sent by itself and shown at once, so the
 * switches work without the record.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { useSetState } from '@/core/useSetState';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';
import { colors, textStyles } from '@/ui/theme';
import { erpShopInfo, shopSetting } from '../api';
import type { ShopSwitches } from '../types';

/**
 * The order of the entries is the order of the rows, and the screen name serves as the React key,
 * so no screen may appear twice.
 */
const screens: Record<string, RouteName> = {
  打印设置: 'ShopPrintSettingPage',
  发货超时: 'ShopSendSettingPage',
  店铺设置: 'ShopInfoSettingPage',
  品牌管理: 'ErpCustomBrandManage',
};

const switches: { field: keyof ShopSwitches; title: string; on: string; off: string }[] = [
  {
    field: 'is_ai_auto_identification',
    title: 'AI自动识款',
    on: '开启后入库上传第一张图会自动AI识款',
    off: '关闭后入库上传第一张图不会自动 AI识款，需手动点击',
  },
  {
    field: 'is_open_code_padding',
    title: '编码补位',
    on: '开启后已删除的商品编码支持再次使用',
    off: '关闭后已删除的商品编码无法再次使用',
  },
  {
    field: 'is_in_sync_trade',
    title: '入库同步贸易',
    on: '开启后入库时默认勾选同步贸易',
    off: '关闭后入库时默认不勾选同步贸易',
  },
];

/** The menu of the shop's settings, and its three switches, each saved as soon as it is chosen. */
export default function ShopMainSettingPage() {
  const page = usePage();
  // Only the data is taken, so while it loads or after a failure the rows stay usable and merely
  // show no state.
  const stored = useRecord({ ask: () => erpShopInfo() }).data;
  const [chosen, setChosen] = useSetState<Partial<ShopSwitches>>({});
  const [openField, setOpenField] = useState<keyof ShopSwitches>();

  // A choice of 0 must win over a stored 1, hence ?? and not ||. Number lets a stored "0" count as
  // off, and undefined means that nothing is known yet.
  const stateOf = (field: keyof ShopSwitches) => chosen[field] ?? (stored && (Number(stored[field]) ? 1 : 0));

  const choose = (field: keyof ShopSwitches, state: number) => {
    succeed(shopSetting({ [field]: state }));
    setChosen({ [field]: state });
  };

  // Every switch keeps its own sheet mounted. Closing clears openField only if it still names that
  // sheet, so a late cancel can't shut another one opened meanwhile.
  return (
    <PageFrame title="店铺设置">
      <FormBody>
        <FormCard>
          {Object.entries(screens).map(([label, screen]) => (
            <FormLine key={screen} label={label} onPress={() => skipPage(page, screen)} />
          ))}
        </FormCard>
        <FormCard>
          {switches.map(({ field, title }) => (
            <FormLine key={field} label={title} onPress={() => setOpenField(field)}>
              {stateOf(field) !== undefined && <Text style={styles.state}>{stateOf(field) ? '开启' : '关闭'}</Text>}
            </FormLine>
          ))}
        </FormCard>
      </FormBody>
      {switches.map(({ field, title, on, off }) => (
        <CardChoiceSheet
          key={field}
          visible={openField === field}
          title={title}
          entries={[
            { id: 1, name: ' 开启', description: on, icon: 'toggle-right' },
            { id: 0, name: '关闭', description: off, icon: 'toggle-left' },
          ]}
          value={stateOf(field)}
          onChoose={({ id }) => choose(field, id)}
          handleCancel={() => setOpenField((open) => (open === field ? undefined : open))}
        />
      ))}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ state: { ...textStyles.value, color: colors.caption } });
